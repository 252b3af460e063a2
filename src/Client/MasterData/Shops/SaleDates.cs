using System.Globalization;

namespace Yorunami.Client;

public static class SaleDates
{
    private const int YearsAhead = 10;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    /// <summary>
    /// Whether a sale has no end that players need to know. In the tables every sale has one, but that may be many years away.
    /// </summary>
    public static bool IsEndless(DateTime end) => end > Now.AddYears(YearsAhead);

    /// <summary>The month of a date, such as "1". If it isn't in this year, the year stands before it: "2027/1".</summary>
    /// <param name="digits">The format of the month's number. With "00", January is "01".</param>
    public static string MonthWithYearIfNeeded(DateTime date, string digits = "0")
    {
        string month = date.Month.ToString(digits, CultureInfo.InvariantCulture);
        return date.Year == Now.Year ? month : $"{date.Year}/{month}";
    }
}
