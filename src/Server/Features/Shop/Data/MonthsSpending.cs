/*
 * Sums up a player's real-money purchases in one month, which lower their allowance.
 */
namespace Yorunami.Server;

[Stored("MonthsSpending"), Lasts(Period.Month)]
internal sealed class MonthsSpending
{
    public int Yen { get; set; }
}
