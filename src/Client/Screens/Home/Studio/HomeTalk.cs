namespace Yorunami.Client;

/// <summary>What the main unit has to say at home: news first, then something for the hour, then whatever comes to mind.</summary>
public sealed class HomeTalk : AbsSingleBase<HomeTalk>
{
    private const int MorningFrom = 4, MorningTo = 11, EveningFrom = 17;

    private bool hasWon;
    private int turn;

    public void AfterBattle(bool isWin) => hasWon = isWin;

    /// <returns>None for a unit that only has the words of its arrival.</returns>
    public MUnitLine? Next(MUnit unit)
    {
        if (hasWon && MUnitLine.Of(unit, UnitMoment.won) is [var praise, ..])
        {
            hasWon = false;
            return praise;
        }

        var lines = Moments().SelectMany(moment => MUnitLine.Of(unit, moment)).ToList();
        return lines.Count > 0 ? lines[turn++ % lines.Count] : null;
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
