using Yorunami.Server;

namespace Yorunami.TestHost;

// The way to a raid boss.
public sealed partial class Journey
{
    /// <summary>Starts the game as a mid-game player who belongs to a guild of townspeople.</summary>
    public void StartInGuild(Action<Draft>? arrange = null)
    {
        Server.OpenTown();
        StartAs(Prepared.MidGame, new Action<Draft>(draft => draft.JoinRaidGuild()) + arrange);
    }

    /// <summary>Opens the raid's wall by its banner, which the home screen and the map have.</summary>
    public RaidEventView OpenRaidWall()
    {
        Tap("RaidEventMypage(Clone)/btn");
        return WaitFor<RaidEventView>();
    }

    /// <summary>
    /// Wins a quest from home, by which a guild member finds the week's first raid boss. Stops where the alarm begins.
    /// </summary>
    /// <param name="kind">The kind of boss to find.</param>
    public RaidBattleTrigger FindRaidBoss(int kind)
    {
        var kinds = Server.Get<RaidTables>().Kinds;
        var all = kinds.ToList();
        var wanted = kinds[kind];
        StartQuest("1-1");

        // The server chooses a kind by chance, so for this moment every kind is the wanted one.
        foreach (var (id, other) in all) kinds[id] = wanted with { IsRare = other.IsRare, After = 0 };
        RoutUntil<BattleResultPanelScript>();
        TapThroughResultUntil<RaidBattleTrigger>();
        foreach (var (id, other) in all) kinds[id] = other;
        return Find<RaidBattleTrigger>()!;
    }
}
