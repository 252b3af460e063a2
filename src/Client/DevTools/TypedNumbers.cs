using System.Globalization;

namespace Yorunami.Client;

/// <summary>Numbers as the tools show them and as developers type them.</summary>
internal static class TypedNumbers
{
    /// <summary>Seven significant digits, which hide a float's noise.</summary>
    public static string General(this float number) => number.ToString("G7", CultureInfo.InvariantCulture);

    public static int? TypedInt(this string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static float? TypedFloat(this string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : null;
}
