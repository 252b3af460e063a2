using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>What tests pay for each frame of game time, beside one look at the machine's clock.</summary>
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
