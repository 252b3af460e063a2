using System.Globalization;

namespace Yorunami.Client;

/// <summary>How a player reads the dates of a sale.</summary>
public static class SaleDates
{
    private const int YearsAhead = 10;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    /// <summary>What stays on sale has an end in the tables too, but one that is no news to anybody.</summary>
    public static bool IsEndless(DateTime end) => end > Now.AddYears(YearsAhead);

    /// <summary>"1", and in any other year "2027/1".</summary>
    /// <param name="digits">"00" for "01".</param>
    public static string MonthOf(DateTime date, string digits = "0") =>
        (date.Year == Now.Year ? "" : $"{date.Year}/") + date.Month.ToString(digits, CultureInfo.InvariantCulture);
}
