namespace Yorunami.Engine;

/// <summary>A character's shape in a typeface.</summary>
/// <param name="advance">How far the next character is from this one at text size 1, without kerning.</param>
internal sealed class Glyph(Typeface face, ushort id, float advance)
{
    public Typeface Face => face;
    public ushort Id => id;
    public float Advance => advance;
}
