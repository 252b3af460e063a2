using Yorunami.Server;

namespace Yorunami.TestHost;

// The way through a quest's result.
public sealed partial class Journey
{
    // The controls that lead through a result, in the order in which a player is to press them.
    private static readonly string[] WaysThroughResult = ["RankUpAnima", "FirstClearRewardAnima", "keepBtn", "Panel_2"];

    /// <summary>Lets the battle run to its end and taps through the result, keeping every drop, to the last panel.</summary>
    public BattleResultPanelScript FightToResult() => TapThroughResultUntil<FinalPanel>();

    /// <summary>Wins the battle quickly and taps through the result, keeping every drop, to the last panel.</summary>
    public BattleResultPanelScript WinToResult()
    {
        RoutUntil<BattleResultPanelScript>();
        return FightToResult();
    }

    /// <summary>
    /// Lets the battle run to its end, and taps through the result as an impatient player does until a component of this type is
    /// on the screen.
    /// </summary>
    public BattleResultPanelScript TapThroughResultUntil<T>() where T : class
    {
        var result = FightUntil<BattleResultPanelScript>();
        var end = Clock.RealTime + Patience;
        while (Find<T>() == null && Clock.RealTime < end)
        {
            BreakOffIfDue();
            if (WaysThroughResult.FirstOrDefault(CanTap) is { } control) TapAtOnce(control);
            Host.StepFrames(3);
        }

        WaitFor<T>(seconds: 1);

        // A player looks at the last panel for a moment before they choose where to go.
        if (typeof(T) == typeof(FinalPanel)) Wait(0.3);
        return result;
    }

    /// <summary>
    /// Puts these gifts into the running battle's treasure boxes, written as in "10-100111-1|64-0-2000". The boxes' rarities rise
    /// from 1.
    /// </summary>
    public void PlantDrops(string gifts) => Server.Change(Account.PlayerId, player =>
    {
        var battle = player.Find<RunningBattle>()!;
        var boxes = Gift.Parse(gifts).Select((gift, place) => new Wave(WaveKind.Ordinary, [], new Treasure(place % 4 + 1, gift)));
        player.Set(battle with { Waves = [.. battle.Waves.Select(wave => wave with { Treasure = null }), .. boxes] });
    });
}
