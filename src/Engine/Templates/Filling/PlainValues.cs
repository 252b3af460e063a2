/*
 * Turns the text of template attributes into typed values. Parse tries the kinds of type in a
 * fixed order: colour, named float, enum, vector-like struct, and last whatever Convert can make
 * of a string. The parts of vectors and the alpha of a colour go back through the same float
 * parsing, so named constants work inside them too. Those names are looked up in the
 * TemplateVocabulary service on each call, and nothing is cached here.
 */
using System.Globalization;

namespace Yorunami.Engine;

/// <summary>Reads the simple values of a template: numbers, flags, names of an enum, colours and vectors.</summary>
internal static class PlainValues
{
    /// <summary>
    /// These types must match the cases of OfNumbers. Values splits lists of them only at commas,
    /// so "1 2, 3 4" is two vectors.
    /// </summary>
    private static readonly Type[] MadeOfNumbers =
        [typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Rect), typeof(Margins)];

    public static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static float[] Numbers(string text) => [.. Words(text).Select(Parse<float>)];

    public static T Parse<T>(string text) => (T)Parse(text, typeof(T));

    public static bool IsMadeOfNumbers(Type type) => MadeOfNumbers.Contains(type);

    public static object Parse(string text, Type type)
    {
        if (type == typeof(Color)) return ColorOf(text);
        // Only a small first letter marks a name, so "1e3" is still read as a number.
        if (type == typeof(float) && text is [>= 'a' and <= 'z', ..])
            return Constant(text, type) ?? throw new FormatException($"'{text}' is neither a number nor the name of one");
        // This must precede the IConvertible check, which enums pass although Convert.ChangeType
        // can't make one from a string.
        if (type.IsEnum) return Choice(text, type);
        if (IsMadeOfNumbers(type))
            return OfNumbers(Numbers(text), type) ?? throw new FormatException($"'{text}' is no {type.Name}");
        if (!type.IsAssignableTo(typeof(IConvertible))) throw new FormatException($"a template can't hold a {type.Name}");
        return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
    }

    // A template can name a colour in four ways: "shadow" is a constant, "shadow/40" the same colour with an alpha of 40 %,
    // "#fc8" is short for "#ffcc88", and any other text is left to Color.Parse.
    private static Color ColorOf(string text)
    {
        // The name is read by this method again, so "#fc8/50" becomes "#ffcc88" with an alpha of
        // 0.5.
        if (text.Split('/') is [var name, var percent]) return ColorOf(name).WithAlpha(Parse<float>(percent) / 100);
        if (Constant(text, typeof(Color)) is Color constant) return constant;

        // The length includes the '#', so these are three or four digits.
        var isShort = text is ['#', ..] and { Length: 4 or 5 };
        return Color.Parse(isShort ? Doubled(text) : text);
    }

    private static object? Constant(string name, Type type) => Host.Service<TemplateVocabulary>().ConstantNamed(name, type);

    private static string Doubled(string shortColor) => "#" + string.Concat(shortColor[1..].Select(digit => $"{digit}{digit}"));

    private static object Choice(string text, Type type) => Enum.TryParse(type, text, ignoreCase: true, out var choice)
        ? choice
        : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");

    /// <summary>
    /// Null means that the count of numbers doesn't suit the type, and Parse then throws. As a
    /// Vector3, "5" gives (5, 5, 5) and "5 6" gives (5, 6, 0).
    /// </summary>
    private static object? OfNumbers(float[] numbers, Type type) => (type.Name, numbers) switch
    {
        (nameof(Vector2), [var all]) => new Vector2(all),
        (nameof(Vector2), [_, _]) => new Vector2(numbers),
        (nameof(Vector3), [var all]) => new Vector3(all),
        (nameof(Vector3), [var x, var y]) => new Vector3(x, y, 0),
        (nameof(Vector3), [_, _, _]) => new Vector3(numbers),
        (nameof(Vector4), [_, _, _, _]) => new Vector4(numbers),
        (nameof(Rect), [var x, var y, var width, var height]) => new Rect(x, y, width, height),
        (nameof(Margins), [var all]) => new Margins(all, all, all, all),
        (nameof(Margins), [var left, var top, var right, var bottom]) => new Margins(left, top, right, bottom),
        _ => null,
    };
}
