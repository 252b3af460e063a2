using Yorunami.Server;

namespace Yorunami.TestHost;

// The way through a quest's result.
public sealed partial class Journey
{
    /// <summary>Lets the battle run to its end and taps through the result, keeping every drop, to the last panel.</summary>
    public BattleResultPanelScript FightToResult() => TapThroughResultUntil<FinalPanel>();

    /// <summary>The same, with enemies that go at the first blow.</summary>
    public BattleResultPanelScript WinToResult()
    {
        RoutUntil<BattleResultPanelScript>();
        return FightToResult();
    }

    /// <summary>Lets the battle run to its end, and taps on as an impatient player does until that is on the screen.</summary>
    public BattleResultPanelScript TapThroughResultUntil<T>() where T : class
    {
        string[] waysOn = ["RankUpAnima", "FirstClearRewardAnima", "keepBtn", "Panel_2"];
        var result = FightUntil<BattleResultPanelScript>();
        for (var end = Clock.RealTime + Patience; !BreakOffIfDue() && Find<T>() == null && Clock.RealTime < end; Host.StepFrames(3))
            if (waysOn.FirstOrDefault(CanTap) is { } control) TapAtOnce(control);
        WaitFor<T>(seconds: 1);
        if (typeof(T) == typeof(FinalPanel)) Wait(0.3);
        return result;
    }

    /// <summary>Fills the running battle's boxes, as in "10-100111-1|64-0-2000". Their rarities rise from 1.</summary>
    public void PlantDrops(string gifts) => Server.Change(Account.PlayerId, player =>
    {
        var battle = player.Find<RunningBattle>()!;
        var boxes = Gift.Parse(gifts).Select((gift, place) => new Wave(WaveKind.Ordinary, [], new Treasure(place % 4 + 1, gift)));
        player.Set(battle with { Waves = [.. battle.Waves.Select(wave => wave with { Treasure = null }), .. boxes] });
    });
}
