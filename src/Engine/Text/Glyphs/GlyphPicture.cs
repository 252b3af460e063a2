namespace Yorunami.Engine;

/// <summary>
/// The picture of a glyph in the cache. A glyph without ink has no texture.
/// </summary>
/// <param name="Bounds">The picture's rectangle in pixels, measured from the start of the glyph's baseline; y points up.</param>
internal readonly record struct GlyphPicture(Texture? Texture, Rect Uv, Rect Bounds);
