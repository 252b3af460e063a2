namespace Yorunami.Server;

/// <summary>Everything that recurs, computed from the clock. Times are Unix milliseconds; hours are those of UTC+9.</summary>
internal static class GameCalendar
{
    public const int GameDayStartMinutes = 4 * 60;

    private const long Hour = 3_600_000, Day = 24 * Hour, Week = 7 * Day;
    private const long GameDayStart = GameDayStartMinutes * Hour / 60;
    private const int RotationWeeks = 4;

    private static readonly TimeSpan Zone = TimeSpan.FromHours(9);
    private static readonly long FirstSunday = new DateTimeOffset(2026, 1, 4, 0, 0, 0, Zone).ToUnixTimeMilliseconds();

    /// <summary>The game didn't exist before it: a clock that stands there is wrong.</summary>
    public static long FirstDay { get; } = new DateTimeOffset(2026, 1, 1, 0, 0, 0, Zone).ToUnixTimeMilliseconds();

    public static IReadOnlyList<int> StallHours { get; } = [5, 12, 18];

    public static DateTimeOffset Local(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).ToOffset(Zone);

    /// <summary>By the calendar, as the client counts it for the weekday stages.</summary>
    public static DayOfWeek WeekdayOf(long time) => Local(time).DayOfWeek;

    /// <summary>The date on which that moment's game day began.</summary>
    public static DateOnly GameDateOf(long time) => DateOnly.FromDateTime(Local(time - GameDayStart).DateTime);

    /// <summary>Which of the four festivals and raids has its week, from 0.</summary>
    public static int RotationOf(long time) => (int)Remainder(NumberOf(Period.EventWeek, time), RotationWeeks);

    /// <summary>Each period has the number of the one before it and one more.</summary>
    public static long NumberOf(Period period, long time) => period switch
    {
        Period.Month => Local(time).Year * 12L + Local(time).Month - 1,
        Period.GameMonth => NumberOf(Period.Month, time - GameDayStart),
        _ => Quotient(time - Rhythm(period).First, Rhythm(period).Length),
    };

    public static bool IsSame(Period period, long time, long other) => NumberOf(period, time) == NumberOf(period, other);

    /// <summary>When the period began in which that moment lies.</summary>
    public static long StartOf(Period period, long time) => StartOfNumber(period, NumberOf(period, time));

    /// <summary>When the next one begins.</summary>
    public static long EndOf(Period period, long time) => StartOfNumber(period, NumberOf(period, time) + 1);

    public static long StartOfNumber(Period period, long number) => period switch
    {
        Period.Month => new DateTimeOffset((int)(number / 12), (int)(number % 12) + 1, 1, 0, 0, 0, Zone).ToUnixTimeMilliseconds(),
        Period.GameMonth => StartOfNumber(Period.Month, number) + GameDayStart,
        _ => Rhythm(period).First + number * Rhythm(period).Length,
    };

    private static (long First, long Length) Rhythm(Period period) => period switch
    {
        Period.Day => (FirstSunday, Day),
        Period.GameDay => (FirstSunday + GameDayStart, Day),
        Period.Week => (FirstSunday, Week),
        Period.ArenaWeek => (FirstSunday + 22 * Hour, Week),
        Period.EventWeek => (FirstSunday + Day + GameDayStart, Week),
        _ => throw new ArgumentOutOfRangeException(nameof(period)),
    };

    // Rounded down, also before the first Sunday.
    private static long Quotient(long number, long divisor) => (number - Remainder(number, divisor)) / divisor;

    private static long Remainder(long number, long divisor) => (number % divisor + divisor) % divisor;
}
