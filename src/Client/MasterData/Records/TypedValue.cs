using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// Reads the value of a table's cell. If the cell has a range ("10-20") or a list ("3,5,8"), a seed decides which of its values
/// is picked.
/// </summary>
public static class TypedValue
{
    /// <summary>The number with which the condition of a skill or a camera effect compares something.</summary>
    public static float Threshold(EValueType type, string text, int seed) => type switch
    {
        EValueType.DECIMAL or EValueType.INTEGER => Decimal(text),
        EValueType.INTEGER_RANGE => FromRange(text, seed),
        EValueType.ARRAY => Decimal(FromList(text, seed)),
        EValueType.DECIMAL_RANGE => FromRange(text, seed) * 0.01f, // The range is written in hundredths.
        _ => 0,
    };

    public static float Decimal(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    public static int Integer(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    public static int[] Integers(string commaList) => Array.ConvertAll(commaList.Split(','), Integer);

    /// <summary>A number from a range such as "10-20". The upper bound itself is never picked.</summary>
    public static int FromRange(string text, int seed) =>
        text.Split('-') is [var min, var max, ..]
            ? GameRandom.GetFixedRandom(seed).Next(Integer(min), Integer(max))
            : throw new FormatException($"\"{text}\" is no range");

    public static string FromList(string text, int seed)
    {
        string[] items = text.Split(',');
        return items[GameRandom.GetFixedRandom(seed).Next(0, items.Length)];
    }

    public static T As<T>(float value) where T : INumber<T> =>
        T.CreateSaturating(typeof(T) == typeof(int) ? MathF.Round(value, MidpointRounding.ToEven) : value);
}
