namespace Yorunami.Engine;

/// <summary>What one source character stands for. Markup and the second half of a surrogate pair have the code point 0.</summary>
internal readonly record struct Letter(int CodePoint, Glyph? Glyph, float Size, float Advance, Color? Color)
{
    /// <summary>The code point of the blank room that a quad tag makes.</summary>
    public const int Room = 0xFFFC;

    public bool IsHidden => CodePoint == 0;
}
