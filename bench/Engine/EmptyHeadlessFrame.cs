using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>
/// The time of an empty frame without a window, which tests pay for all game time. The baseline is one look at the machine's
/// clock.
/// </summary>
internal sealed class EmptyHeadlessFrame : Benchmark
{
    public override string Unit => "µs";
    public override Limit Limit => Limit.Absolute(4);

    public override double Ours()
    {
        using var host = new HeadlessHost();
        return Timing.Milliseconds(() => host.Step(), callsPerSample: 1000) * 1000;
    }

    public override double Baseline() => Timing.Milliseconds(() => Stopwatch.GetTimestamp(), callsPerSample: 1000) * 1000;
}
