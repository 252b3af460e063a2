namespace Yorunami.Server;

/// <summary>The event's times. It runs every week, and each begins as the last one ends.</summary>
internal static class RaidWeek
{
    /// <summary>How long a boss stays; none is found so late that it would outlast its week.</summary>
    public const long BossStay = 60 * Minute;

    public const long FeverEvery = 30 * Minute;

    private const long Minute = 60_000, FeverLength = 10 * Minute;

    public static long NumberOf(long time) => GameCalendar.NumberOf(Period.EventWeek, time);

    public static long StartOf(long time) => GameCalendar.StartOf(Period.EventWeek, time);

    public static long EndOf(long time) => GameCalendar.EndOf(Period.EventWeek, time);

    public static long FindingEndOf(long time) => EndOf(time) - BossStay;

    public static bool IsFever(long time) => time % FeverEvery < FeverLength;

    /// <summary>The present one, or else the next.</summary>
    public static (long Start, long End) FeverAt(long time)
    {
        var start = time - time % FeverEvery + (IsFever(time) ? 0 : FeverEvery);
        return (start, start + FeverLength);
    }
}
