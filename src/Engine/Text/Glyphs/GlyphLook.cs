namespace Yorunami.Engine;

/// <summary>A glyph with everything on which its picture depends. Lengths are in pixels.</summary>
/// <param name="Shift">How far the glyph is drawn to the right within its first pixel, from 0 to below 1.</param>
internal readonly record struct GlyphLook(Glyph Glyph, float Size, float Stroke, float Slant, float Shift);
