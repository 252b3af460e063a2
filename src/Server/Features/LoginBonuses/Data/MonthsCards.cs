namespace Yorunami.Server;

[Stored("MonthsCards"), Lasts(Period.GameMonth)]
internal sealed class MonthsCards
{
    /// <summary>On how many game days of the month the player has logged in. Each is a stamp on the daily card.</summary>
    public int LoginDays { get; set; }

    public BonusCard Special { get; init; } = new();
}
