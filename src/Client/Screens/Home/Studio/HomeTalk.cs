namespace Yorunami.Client;

/// <summary>
/// Chooses what the main unit says when the player taps it on the home screen. After a victory it first praises the player.
/// Then its lines about a raid, about the time of day and about other things take turns.
/// </summary>
public sealed class HomeTalk : AbsSingleBase<HomeTalk>
{
    private const int MorningFrom = 4, MorningTo = 11, EveningFrom = 17;

    private bool owesPraise;
    private int linesSaid;

    public void AfterBattle(bool isWin) => owesPraise = isWin;

    /// <summary>The next line of the unit, or null if it has no lines for the home screen.</summary>
    public MUnitLine? Next(MUnit unit)
    {
        if (owesPraise && MUnitLine.Of(unit, UnitMoment.won) is [var praise, ..])
        {
            owesPraise = false;
            return praise;
        }

        var lines = Moments().SelectMany(moment => MUnitLine.Of(unit, moment)).ToList();
        if (lines.Count == 0) return null;

        var line = lines[linesSaid % lines.Count];
        linesSaid++;
        return line;
    }

    private static IEnumerable<UnitMoment> Moments()
    {
        if (RaidEventManager.GetInstance().cache[RaidEventStatus.canFight].Count > 0) yield return UnitMoment.raid;
        var hour = GlobalManager.GetInstance().NowDateTime.Hour;
        if (hour is >= MorningFrom and < MorningTo) yield return UnitMoment.morning;
        if (hour >= EveningFrom) yield return UnitMoment.evening;
        yield return UnitMoment.idle;
    }
}
