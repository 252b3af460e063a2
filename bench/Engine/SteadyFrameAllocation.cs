namespace Yorunami.Bench;

/// <summary>
/// The bytes that a frame allocates while the gallery's fullest page is shown. The baseline is an empty window.
/// </summary>
internal sealed class SteadyFrameAllocation : Benchmark
{
    private const int Frames = 100;

    public override string Unit => "B";
    public override Limit Limit => Limit.Absolute(0);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var host = Windows.OpenHost();
        FullestFrame.OpenPage();
        return BytesOf(host.Step);
    }

    public override double Baseline()
    {
        Windows.OpenBare();
        return BytesOf(() => Windows.BareFrame());
    }

    private static double BytesOf(Action frame)
    {
        for (var i = 0; i < Frames; i++) frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) frame();
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }
}
