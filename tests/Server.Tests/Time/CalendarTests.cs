/*
 * Checks GameCalendar at the edges of its periods and in its turn of four weeks. At reads each
 * time as Japanese time, so the results do not depend on the machine's time zone.
 */
namespace Yorunami.Server.Tests;

/// <summary>When days, weeks and months begin and end in the game.</summary>
public sealed class CalendarTests
{
    /// <summary>
    /// A start belongs to its period and an end does not: 04:00 on a Monday opens the EventWeek,
    /// while 03:59 still counts as the GameDay before.
    /// </summary>
    [Theory]
    [InlineData("Day", "2026-04-01 23:59", "2026-04-01 00:00", "2026-04-02 00:00")]
    [InlineData("GameDay", "2026-04-01 03:59", "2026-03-31 04:00", "2026-04-01 04:00")]
    [InlineData("Week", "2026-01-01 12:00", "2025-12-28 00:00", "2026-01-04 00:00")]
    [InlineData("ArenaWeek", "2026-04-05 21:59", "2026-03-29 22:00", "2026-04-05 22:00")]
    [InlineData("EventWeek", "2099-12-28 04:00", "2099-12-28 04:00", "2100-01-04 04:00")]
    [InlineData("Month", "2026-12-31 23:59", "2026-12-01 00:00", "2027-01-01 00:00")]
    [InlineData("GameMonth", "2028-03-01 03:59", "2028-02-01 04:00", "2028-03-01 04:00")]
    public void APeriodHasItsStartAndItsEnd(string name, string time, string start, string end)
    {
        var period = Enum.Parse<Period>(name);
        Assert.Equal((At(start), At(end)), (GameCalendar.StartOf(period, At(time)), GameCalendar.EndOf(period, At(time))));
    }

    /// <summary>
    /// The turn moves on Mondays at 04:00. February 9 is five weeks after January 5, which gives 1.
    /// </summary>
    [Theory]
    [InlineData("2026-01-05 03:59", 3)]
    [InlineData("2026-01-05 04:00", 0)]
    [InlineData("2026-01-26 04:00", 3)]
    [InlineData("2026-02-09 04:00", 1)]
    public void FourWeeksTakeTurns(string time, int week) => Assert.Equal(week, GameCalendar.RotationOf(At(time)));

    private static long At(string time) => DateTimeOffset.Parse($"{time} +09:00").ToUnixTimeMilliseconds();
}
