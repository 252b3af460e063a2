using Yorunami.Gallery;

namespace Yorunami.Bench;

/// <summary>The time of a frame with eight moving figures, a stage and an effect.</summary>
internal sealed class EightFigures : SteadyFrame
{
    protected override void SetUp(RealTimeHost host)
    {
        var book = new Book("Stage-B02");
        book.Open(book.Pages.Single());

        // The stage covers the whole window, as in a battle.
        host.Step();
        SceneObject.FindActive("Ground")!.Destroy();
    }
}
