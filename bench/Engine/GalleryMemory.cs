using System.Diagnostics;
using Yorunami.Gallery;

namespace Yorunami.Bench;

/// <summary>The most memory that the process holds while every page of the gallery is shown, beside an empty window.</summary>
internal sealed class GalleryMemory : Benchmark
{
    private const int FramesPerPage = 30;

    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(300);
    public override int Rounds => 1;

    private static double Peak => Math.Round(Process.GetCurrentProcess().PeakWorkingSet64 / 1024.0 / 1024);

    public override double Ours()
    {
        using var host = Windows.OpenHost();
        var book = new Book();
        foreach (var page in book.Pages)
        {
            book.Open(page);
            for (var i = 0; i < FramesPerPage; i++) host.Step();
        }
        return Peak;
    }

    public override double Baseline()
    {
        Windows.OpenBare();
        for (var i = 0; i < FramesPerPage; i++) Windows.BareFrame();
        return Peak;
    }
}
