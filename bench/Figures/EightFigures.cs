using Yorunami.Gallery;

namespace Yorunami.Bench;

/// <summary>A frame of eight moving figures with stage and effect, beside a frame that only clears the window.</summary>
internal sealed class EightFigures : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(6);

    public override double Ours()
    {
        using var host = Windows.OpenHost();
        var book = new Book("Stage-B02");
        book.Open(book.Pages.Single());

        // The stage covers the whole window, as in a battle.
        host.Step();
        SceneObject.FindActive("Ground")!.Destroy();
        return Timing.Milliseconds(host.Step);
    }

    public override double Baseline()
    {
        Windows.OpenBare();
        return Timing.Milliseconds(() => Windows.BareFrame());
    }
}
