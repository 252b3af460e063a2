using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>A character's shape in a typeface, with its advance at size 1.</summary>
internal sealed class Glyph(SKTypeface face, ushort id, float advance)
{
    public SKTypeface Face => face;
    public ushort Id => id;
    public float Advance => advance;
}
