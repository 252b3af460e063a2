using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time that the server takes at the end of an arena week, when a thousand players get their rewards by mail. The baseline
/// is a week in which nobody has fought.
/// </summary>
internal sealed class ArenaWeekEnding : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1000);

    public override double Ours() => Measure(CrowdedArena.Open());

    public override double Baseline() => Measure(CrowdedServer.Start());

    private static double Measure(TestServer server)
    {
        using var _ = server;
        var end = GameCalendar.Local(GameCalendar.EndOf(Period.ArenaWeek, server.Now.ToUnixTimeMilliseconds()));
        server.Now = end.AddSeconds(-1);
        return Timing.Once(() => server.Now = end);
    }
}
