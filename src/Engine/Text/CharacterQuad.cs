namespace Yorunami.Engine;

/// <summary>
/// The place and colours of one character. The box is as wide as the character's advance and as high as its size; a change of the
/// box moves and stretches the glyph.
/// </summary>
public record struct CharacterQuad(Rect Box, Color TopColor, Color FootColor)
{
    /// <summary>
    /// Whether the colours run from left to right: <see cref="TopColor"/> is then the left one, and <see cref="FootColor"/> the
    /// right one.
    /// </summary>
    public bool RunsAcross { get; set; }
}
