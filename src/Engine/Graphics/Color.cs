using System.Globalization;

namespace Yorunami.Engine;

/// <summary>A colour whose channels are from 0 to 1. They are not multiplied with its alpha.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public static Color FromRgb(uint rgb, float alpha = 1) =>
        FromBytes((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb).WithAlpha(alpha);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads #RRGGBB, #RRGGBBAA, 0xRRGGBB or a common colour name. Returns false for any other text.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        ReadOnlySpan<char> digits = [];
        if (text is ['#', ..]) digits = text[1..];
        else if (text is ['0', 'x' or 'X', ..]) digits = text[2..];

        if (digits.Length is 6 or 8 && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value))
        {
            color = digits.Length == 6 ? FromRgb(value) : FromRgb(value >> 8, (byte)value / 255f);
            return true;
        }
        var named = System.Drawing.Color.FromName(text.ToString());
        color = FromBytes(named.R, named.G, named.B, named.A);
        return named.IsKnownColor;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour");

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color a, Color b, float t) =>
        new(float.Lerp(a.R, b.R, t), float.Lerp(a.G, b.G, t), float.Lerp(a.B, b.B, t), float.Lerp(a.A, b.A, t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>The colour as vertices hold it: a byte for each channel, red lowest, multiplied with the alpha.</summary>
    /// <param name="additive">Writes 0 as alpha, so that the colour is added to what lies behind instead of covering it.</param>
    public readonly uint Packed(bool additive = false) =>
        Byte(R * A) | Byte(G * A) << 8 | Byte(B * A) << 16 | (additive ? 0 : Byte(A) << 24);

    private static uint Byte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
}
