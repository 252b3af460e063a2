using System.Diagnostics;
using Yorunami.Protocol;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time from the first search for a match until three townspeople can play. The baseline reads the master bundle three times.
/// </summary>
internal sealed class ThreeSeatsReady : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1500);

    public override double Ours() => Once(() => ThreeSeats.Load());

    public override double Baseline() =>
        Once(() => Parallel.For(0, ThreeSeats.Count, _ => PackedTable.ReadServed(TestServer.PackedContent)));

    private static double Once(Action work)
    {
        var watch = Stopwatch.StartNew();
        work();
        return watch.Elapsed.TotalMilliseconds;
    }
}
