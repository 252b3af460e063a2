namespace Yorunami.Server;

/// <summary>Computes the game's days, weeks and months. Times are Unix milliseconds, and hours those of UTC+9.</summary>
internal static class GameCalendar
{
    /// <summary>The minute of the day at which a game day begins. Clients are told this number.</summary>
    public const int GameDayStartMinutes = 4 * 60;

    private const long Hour = 3_600_000, Day = 24 * Hour, Week = 7 * Day;
    private const long GameDayStart = GameDayStartMinutes * Hour / 60;
    private const long ArenaWeekStart = 22 * Hour;
    private const int RotationWeeks = 4;

    private static readonly TimeSpan Zone = TimeSpan.FromHours(9);
    private static readonly long FirstSunday = new DateTimeOffset(2026, 1, 4, 0, 0, 0, Zone).ToUnixTimeMilliseconds();

    /// <summary>The start of the first day on which the game existed. A clock that shows an earlier time is wrong.</summary>
    public static long FirstDay { get; } = new DateTimeOffset(2026, 1, 1, 0, 0, 0, Zone).ToUnixTimeMilliseconds();

    /// <summary>The hours of the day at which the night stall has a new gift.</summary>
    public static IReadOnlyList<int> StallHours { get; } = [5, 12, 18];

    public static DateTimeOffset Local(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).ToOffset(Zone);

    /// <summary>
    /// The weekday by the calendar, which changes at midnight. By this weekday, client and server decide which dungeons and daily
    /// missions are open.
    /// </summary>
    public static DayOfWeek WeekdayOf(long time) => Local(time).DayOfWeek;

    /// <summary>The date of the game day in which a moment lies: until four in the morning, that of the day before.</summary>
    public static DateOnly GameDateOf(long time) => DateOnly.FromDateTime(Local(time - GameDayStart).DateTime);

    /// <summary>
    /// The week's place in a cycle of four weeks, from 0 to 3. It decides which festival is open and which raid bosses come
    /// most often.
    /// </summary>
    public static int RotationOf(long time) => (int)Remainder(NumberOf(Period.EventWeek, time), RotationWeeks);

    /// <summary>The number of the period in which a moment lies. The next period has the next number.</summary>
    public static long NumberOf(Period period, long time) => period switch
    {
        Period.Month => Local(time).Year * 12L + Local(time).Month - 1,
        Period.GameMonth => NumberOf(Period.Month, time - GameDayStart),
        _ => Quotient(time - Rhythm(period).First, Rhythm(period).Length),
    };

    public static bool IsSame(Period period, long time, long other) => NumberOf(period, time) == NumberOf(period, other);

    public static long StartOf(Period period, long time) => StartOfNumber(period, NumberOf(period, time));

    public static long EndOf(Period period, long time) => StartOfNumber(period, NumberOf(period, time) + 1);

    public static long StartOfNumber(Period period, long number) => period switch
    {
        Period.Month => new DateTimeOffset((int)(number / 12), (int)(number % 12) + 1, 1, 0, 0, 0, Zone).ToUnixTimeMilliseconds(),
        Period.GameMonth => StartOfNumber(Period.Month, number) + GameDayStart,
        _ => Rhythm(period).First + number * Rhythm(period).Length,
    };

    // When the period with the number 0 began, and how long each period of this kind lasts.
    private static (long First, long Length) Rhythm(Period period) => period switch
    {
        Period.Day => (FirstSunday, Day),
        Period.GameDay => (FirstSunday + GameDayStart, Day),
        Period.Week => (FirstSunday, Week),
        Period.ArenaWeek => (FirstSunday + ArenaWeekStart, Week),
        Period.EventWeek => (FirstSunday + Day + GameDayStart, Week),
        _ => throw new ArgumentOutOfRangeException(nameof(period)),
    };

    // The quotient, always rounded down. For a time before the first Sunday the number is negative, and "/" alone would round up.
    private static long Quotient(long number, long divisor) => (number - Remainder(number, divisor)) / divisor;

    private static long Remainder(long number, long divisor) => (number % divisor + divisor) % divisor;
}
