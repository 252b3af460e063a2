namespace Yorunami.Server;

/// <summary>How often a player has bought limited goods within one of the periods for which the limit holds.</summary>
internal sealed record Tally(
    int Amount, [property: Time(TimeKind.Moment)] long First, [property: Time(TimeKind.Moment)] long Last)
{
    /// <summary>How many of the purchases still count towards the limit at that time.</summary>
    public int CountedAt(long now, PurchaseLimits limits) =>
        limits.StillCounted(Amount, GameCalendar.Local(Last).DateTime, GameCalendar.Local(now).DateTime);
}
