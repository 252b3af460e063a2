namespace Yorunami.Engine;

/// <summary>A shape in a typeface, with its advance at size 1 when it stands alone.</summary>
internal sealed class Glyph(Typeface face, ushort id, float advance)
{
    public Typeface Face => face;
    public ushort Id => id;
    public float Advance => advance;
}
