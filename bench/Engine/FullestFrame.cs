using Yorunami.Gallery;

namespace Yorunami.Bench;

/// <summary>A frame of the gallery's fullest page, beside the very same quads drawn one by one with the library.</summary>
internal sealed class FullestFrame : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.TimesBaseline(1.5);

    public static void OpenPage()
    {
        var book = new Book("Fullest");
        book.Open(book.Pages.Single());
    }

    public override double Ours()
    {
        using var host = Windows.OpenHost();
        OpenPage();
        return Timing.Milliseconds(host.Step);
    }

    public override double Baseline()
    {
        var recorder = new QuadRecorder();
        using var host = new HeadlessHost();
        OpenPage();
        host.StepFrames(2);
        Canvas.DrawMain(recorder);

        Windows.OpenBare();
        var draw = recorder.UploadForReplay();
        return Timing.Milliseconds(() => Windows.BareFrame(draw));
    }
}
