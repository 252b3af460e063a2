using Yorunami.Gallery;

namespace Yorunami.Bench;

/// <summary>
/// The most memory that the process has to itself while every page of the gallery is shown. The baseline is an empty window.
/// Without a display card, the pictures on the display are part of this memory.
/// </summary>
internal sealed class GalleryMemory : Benchmark
{
    private const int FramesPerPage = 30;

    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(220);
    public override int Rounds => 1;

    public override double Ours() => OwnMemory.MostDuring(() =>
    {
        using var host = Windows.OpenHost();
        var book = new Book();
        foreach (var page in book.Pages)
        {
            book.Open(page);
            for (var i = 0; i < FramesPerPage; i++) host.Step();
        }
    });

    public override double Baseline() => OwnMemory.MostDuring(() =>
    {
        Windows.OpenBare();
        for (var i = 0; i < FramesPerPage; i++) Windows.BareFrame();
    });
}
