namespace Yorunami.Server;

internal static class RaidWeek
{
    /// <summary>How long a boss stays, in milliseconds. In the last hour of a week, no boss is found.</summary>
    public const long BossStay = 60 * Minute;

    /// <summary>How often a fever begins, in milliseconds. During a fever, all points are doubled.</summary>
    public const long FeverEvery = 30 * Minute;

    private const long Minute = 60_000, FeverLength = 10 * Minute;

    public static long NumberOf(long time) => GameCalendar.NumberOf(Period.EventWeek, time);

    public static long StartOf(long time) => GameCalendar.StartOf(Period.EventWeek, time);

    public static long EndOf(long time) => GameCalendar.EndOf(Period.EventWeek, time);

    public static long FindingEndOf(long time) => EndOf(time) - BossStay;

    public static bool IsFever(long time) => time % FeverEvery < FeverLength;

    /// <summary>The start and the end of the fever at that time or, if there is none, of the next fever.</summary>
    public static (long Start, long End) FeverAt(long time)
    {
        var latestStart = time - time % FeverEvery;
        var start = IsFever(time) ? latestStart : latestStart + FeverEvery;
        return (start, start + FeverLength);
    }
}
