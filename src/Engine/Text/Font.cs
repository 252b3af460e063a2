/*
 * Finds the glyph and advance of a character in regular or bold. Of creates each of the two fonts
 * on first use and shares it afterwards. GlyphOf answers from the instance's dictionary, so only
 * the first request for a code point reaches Find, which asks Skia.
 */
using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>
/// One weight of the installed Japanese font, filled up from whichever installed font has a character it lacks.
/// </summary>
internal sealed class Font
{
    private const string Family = "Noto Sans CJK JP";
    private const float MeasuringSize = 1000;
    private static readonly string[] Languages = ["zh", "ja"]; // The last one is preferred.
    private static readonly Lazy<Font> Regular = new(() => new Font(SKFontStyle.Normal));
    private static readonly Lazy<Font> Bold = new(() => new Font(SKFontStyle.Bold));

    private readonly Dictionary<int, Glyph> glyphs = [];
    private readonly SKFontStyle weight;
    private readonly SKTypeface face;

    private Font(SKFontStyle weight)
    {
        // FaceWith reads this field, so it must be set before the face is chosen.
        this.weight = weight;
        face = SKFontManager.Default.MatchFamily(Family, weight) ?? FaceWith('あ') ?? SKTypeface.Default;
    }

    public static Font Of(bool bold) => (bold ? Bold : Regular).Value;

    public static SKFont Sized(SKTypeface face, float size) =>
        new(face, size) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };

    public Glyph GlyphOf(int codePoint)
    {
        if (!glyphs.TryGetValue(codePoint, out var glyph)) glyphs[codePoint] = glyph = Find(codePoint);
        return glyph;
    }

    private Glyph Find(int codePoint)
    {
        using var own = Sized(face, MeasuringSize);
        // If no installed font has the character, the own face is used after all and gives glyph
        // 0, the missing-glyph shape.
        using var borrowed = own.ContainsGlyph(codePoint) ? null : Sized(FaceWith(codePoint) ?? face, MeasuringSize);
        var font = borrowed ?? own;
        var id = font.GetGlyph(codePoint);
        // An advance of 500 at size 1000 is kept as 0.5, which makes 10 at text size 20.
        return new Glyph(font.Typeface, id, font.MeasureText([id]) / MeasuringSize);
    }

    private SKTypeface? FaceWith(int codePoint) => SKFontManager.Default.MatchCharacter(Family, weight, Languages, codePoint);
}
