namespace Yorunami.Protocol;

/// <summary>The times of day at which the night stall has a new gift. Dates and times are those of the game's zone.</summary>
/// <param name="minutesOfDay">Ascending, and at least one.</param>
public sealed class StallHours(IReadOnlyList<int> minutesOfDay)
{
    /// <summary>How many of the day's gifts have come by this time.</summary>
    public int PassedAt(DateTime time) => minutesOfDay.Count(minute => minute <= time.TimeOfDay.TotalMinutes);

    public DateTime NextAfter(DateTime time)
    {
        var passed = PassedAt(time);
        return passed < minutesOfDay.Count
            ? time.Date.AddMinutes(minutesOfDay[passed])
            : time.Date.AddDays(1).AddMinutes(minutesOfDay[0]);
    }

    /// <summary>The number of the newest gift, from 1. Before the day's first gift, that is yesterday's last one.</summary>
    public int LatestAt(DateTime time)
    {
        var passed = PassedAt(time);
        return passed > 0 ? passed : minutesOfDay.Count;
    }

    /// <summary>Whether a new gift has come since the player took one.</summary>
    public bool IsDue(DateTime lastReceipt, DateTime now) => NextAfter(lastReceipt) <= now;
}
