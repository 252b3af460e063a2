using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The longest that a request on the way to the title can wait while the town moves in and lives its first week: its longest
/// tick, cold. The baseline is the first tick without a town.
/// </summary>
internal sealed class TitleBesideANewTown : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(500);

    public override double Ours() => LongestTick(Townspeople.Lively);

    public override double Baseline() => LongestTick(Townspeople.Absent);

    private static double LongestTick(Townspeople townspeople)
    {
        using var server = new TestServer();
        server.Settings = server.Settings with { Townspeople = townspeople };
        server.Restart();
        var (longest, hasMore) = (0.0, true);
        while (hasMore) longest = Math.Max(longest, Timing.Once(() => hasMore = server.Tick()));
        return longest;
    }
}
