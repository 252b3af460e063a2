using Yorunami.Server;

namespace Yorunami.Bench;

/// <summary>
/// The time that it takes to choose an arena opponent among a thousand, and to write their team for the client. The baseline only
/// writes the player's own team.
/// </summary>
internal sealed class ArenaOpponent : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => Measure((opponents, fighter) => opponents.For(fighter, [])!);

    public override double Baseline() => Measure((_, fighter) => fighter);

    private static double Measure(Func<ArenaOpponents, Player, Player> choose)
    {
        using var server = CrowdedArena.Open();
        return Timing.Milliseconds(() => server.Read(
            Player.FirstPersonId, fighter => ArenaTeam.AsOpponent(choose(server.Get<ArenaOpponents>(), fighter)).ToJsonString()));
    }
}
