namespace Yorunami.Server;

/// <summary>Where a moment lies among the <see cref="Hours"/>.</summary>
internal static class DayQuarters
{
    public const long Length = 6 * Hour;

    private const long Hour = 3_600_000, MorningStart = 5 * Hour;

    public static bool Include(this Hours hours, long time) => hours.HasFlag((Hours)(1 << (int)(SinceMorning(time) / Length)));

    public static long StartOf(long time) => time - SinceMorning(time) % Length;

    private static long SinceMorning(long time) => time - MorningStart - GameCalendar.StartOf(Period.Day, time - MorningStart);
}
