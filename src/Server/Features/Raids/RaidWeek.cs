namespace Yorunami.Server;

/// <summary>The times of the raid event. There is one every week, which begins when the last one ends.</summary>
internal static class RaidWeek
{
    /// <summary>How long a boss stays, in milliseconds. In the last hour of a week, no boss is found.</summary>
    public const long BossStay = 60 * Minute;

    /// <summary>
    /// The time from the start of one fever, in which points are doubled, to that of the next, in milliseconds.
    /// </summary>
    public const long FeverEvery = 30 * Minute;

    private const long Minute = 60_000, FeverLength = 10 * Minute;

    public static long NumberOf(long time) => GameCalendar.NumberOf(Period.EventWeek, time);

    public static long StartOf(long time) => GameCalendar.StartOf(Period.EventWeek, time);

    public static long EndOf(long time) => GameCalendar.EndOf(Period.EventWeek, time);

    /// <summary>Until when bosses can be found in the week in which a moment lies.</summary>
    public static long FindingEndOf(long time) => EndOf(time) - BossStay;

    /// <summary>Whether a moment lies in a fever, when all points are doubled.</summary>
    public static bool IsFever(long time) => time % FeverEvery < FeverLength;

    /// <summary>When the present fever begins and ends or, if there is none, the next one.</summary>
    public static (long Start, long End) FeverAt(long time)
    {
        var start = time - time % FeverEvery + (IsFever(time) ? 0 : FeverEvery);
        return (start, start + FeverLength);
    }
}
