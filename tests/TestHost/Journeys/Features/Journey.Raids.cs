using Yorunami.Server;

namespace Yorunami.TestHost;

// The way to a raid boss.
public sealed partial class Journey
{
    /// <summary>A mid-game member of a townspeople's guild, at home.</summary>
    public void StartInGuild(Action<Draft>? arrange = null)
    {
        Server.OpenTown();
        StartAs(Prepared.MidGame, new Action<Draft>(draft => draft.JoinRaidGuild()) + arrange);
    }

    /// <summary>By the banner of home or of the map.</summary>
    public RaidEventView OpenRaidWall()
    {
        Tap("RaidEventMypage(Clone)/btn");
        return WaitFor<RaidEventView>();
    }

    /// <summary>From home through a member's first victory of the week, to the start of the alarm.</summary>
    public RaidBattleTrigger FindRaidBoss(int kind)
    {
        var kinds = Server.Get<RaidTables>().Kinds;
        var (all, wanted) = (kinds.ToList(), kinds[kind]);
        StartQuest("1-1");

        // Whatever the dice say, it is this one.
        foreach (var (id, other) in all) kinds[id] = wanted with { IsRare = other.IsRare, After = 0 };
        RoutUntil<BattleResultPanelScript>();
        TapThroughResultUntil<RaidBattleTrigger>();
        foreach (var (id, other) in all) kinds[id] = other;
        return Find<RaidBattleTrigger>()!;
    }
}
