namespace Yorunami.Engine;

/// <summary>
/// The place and fill of one character: as wide as its advance, as high as its size. Its glyph follows the box.
/// </summary>
public record struct CharacterQuad(Rect Box, Color Top, Color Foot)
{
    /// <summary>
    /// Turns the fill on its side: <see cref="Top"/> is then the colour at the left, <see cref="Foot"/> at the right.
    /// </summary>
    public bool RunsAcross { get; set; }
}
