namespace Yorunami.Engine;

/// <summary>
/// One character of a text, with the glyph and size in which it is set. Characters of markup, and the second half of a surrogate
/// pair, have the code point 0.
/// </summary>
internal readonly record struct Letter(int CodePoint, Glyph? Glyph, float Size, float Advance, Color? Color)
{
    /// <summary>The code point of the blank room that a quad tag makes.</summary>
    public const int Room = 0xFFFC;

    /// <summary>How far shaping moved the glyph from its place, in text sizes.</summary>
    public Vector2 Offset { get; init; }

    public Gap GapBefore { get; init; }

    public bool IsHidden => CodePoint == 0;
    public bool IsBlank => CodePoint is ' ' or '　';
}
