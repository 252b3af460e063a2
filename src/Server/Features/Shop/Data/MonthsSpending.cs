namespace Yorunami.Server;

/// <summary>How much real money a player has spent in one month.</summary>
[Stored("MonthsSpending"), Lasts(Period.Month)]
internal sealed class MonthsSpending
{
    public int Yen { get; set; }
}
