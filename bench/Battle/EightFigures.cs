using Yorunami.Gallery;

namespace Yorunami.Bench;

/// <summary>A frame of eight moving figures with stage and effect.</summary>
internal sealed class EightFigures : SteadyFrame
{
    protected override void SetUp(WindowHost host)
    {
        var book = new Book("Stage-B02");
        book.Open(book.Pages.Single());

        // The stage covers the whole window, as in a battle.
        host.Step();
        SceneObject.FindActive("Ground")!.Destroy();
    }
}
