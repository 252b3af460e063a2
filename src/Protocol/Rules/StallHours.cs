namespace Yorunami.Protocol;

/// <summary>The times of day at which the night stall has a new gift. Dates and times are those of the game's zone.</summary>
/// <param name="minutesOfDay">Ascending, and at least one.</param>
public sealed class StallHours(IReadOnlyList<int> minutesOfDay)
{
    /// <summary>How many of them that day has seen.</summary>
    public int PassedAt(DateTime time) => minutesOfDay.Count(minute => minute <= time.TimeOfDay.TotalMinutes);

    public DateTime NextAfter(DateTime time) => PassedAt(time) is var passed && passed < minutesOfDay.Count
        ? time.Date.AddMinutes(minutesOfDay[passed])
        : time.Date.AddDays(1).AddMinutes(minutesOfDay[0]);

    /// <summary>The one that came last, from 1. Before dawn that is the evening's.</summary>
    public int LatestAt(DateTime time) => PassedAt(time) is > 0 and var passed ? passed : minutesOfDay.Count;

    public bool IsDue(DateTime lastReceipt, DateTime now) => NextAfter(lastReceipt) <= now;
}
