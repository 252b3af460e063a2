namespace Yorunami.Server;

/// <summary>Finds the quarter of the day in which a moment lies: one of the four parts that <see cref="Hours"/> names.</summary>
internal static class DayQuarters
{
    public const long LengthMilliseconds = 6 * Hour;

    private const long Hour = 3_600_000, MorningStart = 5 * Hour;

    public static bool Include(this Hours hours, long time)
    {
        var index = (int)(SinceMorning(time) / LengthMilliseconds);

        // The flags of the quarters stand in the order of the day.
        return hours.HasFlag((Hours)(1 << index));
    }

    public static long StartOf(long time) => time - SinceMorning(time) % LengthMilliseconds;

    private static long SinceMorning(long time)
    {
        // Moved back by this much, the morning begins at midnight, like the calendar's day.
        var moved = time - MorningStart;
        return moved - GameCalendar.StartOf(Period.Day, moved);
    }
}
