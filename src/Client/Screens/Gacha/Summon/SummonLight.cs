namespace Yorunami.Client;

/// <summary>The colours of the summon's film in one of its moods.</summary>
/// <param name="Low">The colour of a house's lowest lit windows.</param>
/// <param name="High">The colour of a house's highest lit windows.</param>
/// <param name="Level">
/// The strength of the light, from 0 to 1. It is also the share of the city's windows that are lit when the music is loudest.
/// </param>
public readonly record struct SummonLight(Color Sky, Color Horizon, Color Glow, Color Low, Color High, float Level)
{
    private static readonly Color[] Spectrum =
    [
        Color.FromRgb(0xFF5A8A), Color.FromRgb(0xFFB05C), Color.FromRgb(0xFFE36B), Color.FromRgb(0x7BF0B8),
        Color.FromRgb(0x7FC8FF), Color.FromRgb(0xC79BFF),
    ];

    public static SummonLight Of(SummonMood mood) => mood switch
    {
        SummonMood.Blue => Of(0x070524, 0x1F48B0, 0x4FA8FF, 0x2B78E8, 0xA8F0FF, 0.55f),
        SummonMood.Gold => Of(0x3A0C3A, 0xFF9A1E, 0xFFD04D, 0xFF7A3D, 0xFFF3A0, 0.88f),
        SummonMood.Rose => Of(0x2A0A52, 0xF03A80, 0xFF7A9A, 0x37D6C6, 0xFF8AC0, 1),
        _ => Of(0x14207A, 0xC050E8, 0xFFD0F0, 0x5AE8FF, 0xFFE36B, 1),
    };

    /// <summary>A colour of the rainbow. Its colours follow each other from 0 to 1, and repeat after that.</summary>
    public static Color Hue(float turns)
    {
        var place = (turns - MathF.Floor(turns)) * Spectrum.Length;
        var before = Spectrum[(int)place % Spectrum.Length];
        var after = Spectrum[((int)place + 1) % Spectrum.Length];
        return Color.Lerp(before, after, place % 1);
    }

    private static SummonLight Of(uint sky, uint horizon, uint glow, uint low, uint high, float level) =>
        new(Color.FromRgb(sky), Color.FromRgb(horizon), Color.FromRgb(glow), Color.FromRgb(low), Color.FromRgb(high), level);
}
