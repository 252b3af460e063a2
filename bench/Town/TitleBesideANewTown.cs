using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// How long a request on the way to the title may have to wait on a new server, where the town lives its first week. That is the
/// longest of the server's ticks. The baseline is the first tick without a town.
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
        var longest = 0.0;
        var hasMore = true;
        while (hasMore) longest = Math.Max(longest, Timing.Once(() => hasMore = server.Tick()));
        return longest;
    }
}
