namespace Yorunami.Server;

/// <summary>The arena's season. It ends on Sunday at 22:00, and for an hour nobody fights.</summary>
internal static class ArenaWeek
{
    private const long ClosingMilliseconds = 3_600_000;

    public static long NumberOf(long time) => GameCalendar.NumberOf(Period.ArenaWeek, time);

    public static bool IsClosingHour(long time) => time - GameCalendar.StartOf(Period.ArenaWeek, time) < ClosingMilliseconds;
}
