namespace Yorunami.Engine;

/// <summary>
/// A glyph in the cache, with its bounds in pixels from the start of its baseline (y up). Blanks have no texture.
/// </summary>
internal readonly record struct GlyphPicture(Texture? Texture, Rect Uv, Rect Bounds);
