namespace Yorunami.Client;

/// <summary>
/// Chooses what the main unit says when the player taps it on the home screen. After a victory it first praises the player.
/// Then its lines about a raid, about the time of day and about other things take turns.
/// </summary>
public sealed class HomeTalk : AbsSingleBase<HomeTalk>
{
    // The unit speaks of the morning from 4 to 11 o'clock, and of the evening from 17 o'clock to midnight.
    private const int MorningFrom = 4, MorningTo = 11, EveningFrom = 17;

    // Whether the player has won the last battle, and the unit hasn't spoken of it yet.
    private bool hasWon;

    // How many lines the unit has said.
    private int turn;

    public void AfterBattle(bool isWin) => hasWon = isWin;

    /// <summary>The next line of the unit, or null if it has no lines for the home screen.</summary>
    public MUnitLine? Next(MUnit unit)
    {
        if (hasWon && MUnitLine.Of(unit, UnitMoment.won) is [var praise, ..])
        {
            hasWon = false;
            return praise;
        }

        var lines = Moments().SelectMany(moment => MUnitLine.Of(unit, moment)).ToList();
        if (lines.Count == 0) return null;

        var line = lines[turn % lines.Count];
        turn++;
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
