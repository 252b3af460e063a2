namespace Yorunami.Protocol;

/// <summary>How often a row of a shop may be bought. Dates and times are those of the game's zone.</summary>
/// <param name="Limit">The most purchases in a period. Below 1 there is no limit.</param>
/// <param name="Length">How many days, weeks or months a rolling period lasts.</param>
public readonly record struct PurchaseLimits(LimitKind Kind, int Limit, PeriodUnit Unit, int Length = 1)
{
    public bool IsLimited => Limit > 0 && Kind is (LimitKind.Total or LimitKind.Calendar or LimitKind.Rolling);

    /// <summary>The length of a unit in days, for rolling periods. These count every month as 30 days.</summary>
    public static int DaysOf(PeriodUnit unit) =>
        unit switch { PeriodUnit.Day => 1, PeriodUnit.Week => 7, PeriodUnit.Month => 30, _ => 0 };

    /// <summary>The number of a date's week in its year. Week 1 begins on 1 January, and all others begin on a Sunday.</summary>
    public static int GetWeekOfYear(DateTime date)
    {
        // This counts from the Sunday on or before 1 January, so that every week ends on a Saturday.
        var daysOfOldYear = (int)new DateTime(date.Year, 1, 1).DayOfWeek;
        var days = daysOfOldYear + date.DayOfYear;

        return (days + 6) / 7;
    }

    /// <summary>The midnight at which the next calendar period begins. The year's last week ends with the year.</summary>
    public DateTime NextPeriodAfter(DateTime now)
    {
        var today = now.Date;
        var nextSunday = today.AddDays(7 - (int)today.DayOfWeek);
        var nextYear = new DateTime(today.Year + 1, 1, 1);
        return Unit switch
        {
            PeriodUnit.Week => nextSunday < nextYear ? nextSunday : nextYear,
            PeriodUnit.Month => today.AddDays(1 - today.Day).AddMonths(1),
            _ => today.AddDays(1),
        };
    }

    /// <summary>When a rolling period ends. Each purchase begins it anew, so all purchases lapse together.</summary>
    public DateTime RollingEndAfter(DateTime lastPurchase) => lastPurchase.AddDays(Length * DaysOf(Unit));

    public int StillCounted(int amount, DateTime lastPurchase, DateTime now) => HasLapsed(lastPurchase, now) ? 0 : amount;

    public bool AllowsAfter(int counted) => !IsLimited || counted < Limit;

    private bool HasLapsed(DateTime last, DateTime now) => (Kind, Unit) switch
    {
        (LimitKind.Rolling, _) => RollingEndAfter(last) <= now,
        (LimitKind.Calendar, PeriodUnit.Day) => last.Date != now.Date,
        (LimitKind.Calendar, PeriodUnit.Week) => (last.Year, GetWeekOfYear(last)) != (now.Year, GetWeekOfYear(now)),
        (LimitKind.Calendar, PeriodUnit.Month) => (last.Year, last.Month) != (now.Year, now.Month),
        _ => false,
    };
}
