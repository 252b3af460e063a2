namespace Yorunami.Server;

/// <summary>The cards that start again each month. The daily one has a stamp for each day on which the player came.</summary>
[Stored("MonthsCards"), Lasts(Period.GameMonth)]
internal sealed class MonthsCards
{
    public int LoginDays { get; set; }

    public BonusCard Special { get; init; } = new();
}
