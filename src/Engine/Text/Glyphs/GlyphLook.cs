namespace Yorunami.Engine;

/// <summary>All that decides a glyph's picture, in pixels. <paramref name="Shift"/> is a fraction of one, to the right.</summary>
internal readonly record struct GlyphLook(Glyph Glyph, float Size, float Stroke, float Slant, float Shift);
