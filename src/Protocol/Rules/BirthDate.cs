using System.Globalization;

namespace Yorunami.Protocol;

/// <summary>Reads and checks a player's date of birth, which limits how much they may spend.</summary>
public static class BirthDate
{
    /// <summary>Special values of the spending allowance, which is otherwise an amount.</summary>
    public const int NotGivenYet = -1, NoLimit = -9;

    private const int MostYearsBack = 100;

    /// <summary>Reads a date from eight digits (year, month, day), or returns null when the text is no real date.</summary>
    public static DateOnly? Read(string digits) =>
        digits.All(char.IsAsciiDigit)
        && DateOnly.TryParseExact(digits, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    public static bool IsPlausible(DateOnly birth, DateTime now) =>
        birth < DateOnly.FromDateTime(now) && birth.Year >= now.Year - MostYearsBack;
}
