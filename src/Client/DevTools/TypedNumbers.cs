using System.Globalization;

namespace Yorunami.Client;

internal static class TypedNumbers
{
    /// <summary>Writes a number with at most seven digits, without the small errors that a float has beyond them.</summary>
    public static string General(this float number) => number.ToString("G7", CultureInfo.InvariantCulture);

    public static int? TypedInt(this string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static float? TypedFloat(this string text)
    {
        var isNumber = float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
        return isNumber && float.IsFinite(number) ? number : null;
    }
}
