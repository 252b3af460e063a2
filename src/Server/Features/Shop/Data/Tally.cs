namespace Yorunami.Server;

/// <summary>The purchases of one limited row within one period.</summary>
/// <param name="First">Unix milliseconds, as is <paramref name="Last"/>.</param>
internal sealed record Tally(
    int Amount, [property: Time(TimeKind.Moment)] long First, [property: Time(TimeKind.Moment)] long Last)
{
    public int CountedAt(long now, PurchaseLimits limits) =>
        limits.Counted(Amount, GameCalendar.Local(Last).DateTime, GameCalendar.Local(now).DateTime);
}
