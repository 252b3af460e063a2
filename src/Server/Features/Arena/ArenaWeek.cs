namespace Yorunami.Server;

/// <summary>The times of the arena's weeks. Each ends on Sunday at 22:00, and then nobody can fight for an hour.</summary>
internal static class ArenaWeek
{
    private const long ClosingMilliseconds = 3_600_000;

    public static long NumberOf(long time) => GameCalendar.NumberOf(Period.ArenaWeek, time);

    public static bool IsClosingHour(long time) => time - GameCalendar.StartOf(Period.ArenaWeek, time) < ClosingMilliseconds;
}
