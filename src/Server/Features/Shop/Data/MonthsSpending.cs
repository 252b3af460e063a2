namespace Yorunami.Server;

/// <summary>The real money of one month.</summary>
[Stored("MonthsSpending"), Lasts(Period.Month)]
internal sealed class MonthsSpending
{
    public int Yen { get; set; }
}
