/*
 * Gives the unit of a purchase limit's period; None counts as 0 days.
 */
namespace Yorunami.Protocol;

public enum PeriodUnit
{
    None,
    Day,
    Week,
    Month,
}
