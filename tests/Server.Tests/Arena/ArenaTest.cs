using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>The player may fight, and it is Wednesday.</summary>
public abstract class ArenaTest : ServerTest
{
    protected const int Won = 1, Lost = 2, TimedOut = 3;

    protected ArenaTest()
    {
        EndOfTheWeek = GameCalendar.Local(GameCalendar.EndOf(Period.ArenaWeek, Now)).AddDays(7);
        Server.Now = EndOfTheWeek.AddDays(-4);
        Change(player => player.Rank = 6);
    }

    protected DateTimeOffset EndOfTheWeek { get; }

    protected int Tickets => Read(player => Server.Get<Energies>().PointsOf(player, EnergyKind.Arena));

    protected Reply Start(string noMatchPids = "") =>
        Sora.Ask(ApiPaths.ARENA_START_BATTLE, new { noMatchPids, playerMsg = "{}" });

    protected Reply End(int battleResult) =>
        Sora.Ask(ApiPaths.ARENA_BATTLE_END, new { battleResult, fitSkillNum = 2, goldIncreaseRate = 9, expIncreaseRate = 9 });

    protected Reply Fight(int result)
    {
        Assert.Equal(ApiInfoCode.SUCCESS, Start().Code);
        return End(result);
    }

    protected static JsonNode OpponentOf(Reply start) =>
        JsonNode.Parse((string)start.Answer["battleData"]!["player"]!["playerMsg"]!)!;

    /// <returns>The id of another player, whose team has that level and who has won so often this week.</returns>
    protected int AddRival(string name, int level = 1, int wins = 0, int rank = 6) => Server.Do(() =>
    {
        var rival = Server.Get<PlayerStore>().Add(name);
        Server.Get<StartingState>().Give(rival);
        rival.Rank = rank;
        rival.Units.ForEach(unit => unit.Level = level);
        for (var win = 0; win < wins; win++) Server.Get<Arena>().Settle(rival, isWon: true);
        return rival.Id;
    });
}
