using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>A test of the arena. It begins on a Wednesday, with a player who may fight there.</summary>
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

    /// <summary>Asks for a fight.</summary>
    /// <param name="noMatchPids">The ids of the opponents whom the player has just met.</param>
    protected Reply Start(string noMatchPids = "") =>
        Sora.Ask(ApiPaths.ARENA_START_BATTLE, new { noMatchPids, playerMsg = "{}" });

    /// <summary>Reports how the fight has ended. The rates are made up, and the server must not trust them.</summary>
    protected Reply End(int battleResult) =>
        Sora.Ask(ApiPaths.ARENA_BATTLE_END, new { battleResult, fitSkillNum = 2, goldIncreaseRate = 9, expIncreaseRate = 9 });

    protected Reply Fight(int result)
    {
        Assert.Equal(ApiInfoCode.SUCCESS, Start().Code);
        return End(result);
    }

    protected static JsonNode OpponentOf(Reply start) =>
        JsonNode.Parse((string)start.Answer["battleData"]!["player"]!["playerMsg"]!)!;

    /// <summary>Adds another player.</summary>
    /// <param name="level">The level of the units in their team.</param>
    /// <param name="wins">How often they have won this week.</param>
    /// <returns>The player's id.</returns>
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
