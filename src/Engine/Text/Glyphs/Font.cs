using System.Collections.Concurrent;
using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>
/// The glyphs of the installed Japanese font in one weight. A character that the font lacks comes from another installed font.
/// </summary>
internal sealed class Font
{
    private const string Family = "Noto Sans CJK JP";

    // The last language is preferred. A character that no Japanese font has comes from a Chinese one, if possible.
    private static readonly string[] Languages = ["zh", "ja"];
    private static readonly Lazy<Font> Regular = new(() => new Font(SKFontStyle.Normal));
    private static readonly Lazy<Font> Bold = new(() => new Font(SKFontStyle.Bold));

    private readonly ConcurrentDictionary<int, Glyph> glyphs = [];
    private readonly ConcurrentDictionary<string, Typeface> borrowed = [];
    private readonly SKFontStyle weight;
    private readonly Typeface own;

    private Font(SKFontStyle weight)
    {
        this.weight = weight;
        own = new Typeface(SKFontManager.Default.MatchFamily(Family, weight) ?? InstalledFontWith('あ') ?? SKTypeface.Default);
    }

    public static Font Of(bool bold) => (bold ? Bold : Regular).Value;

    public Glyph GlyphOf(int codePoint)
    {
        if (glyphs.TryGetValue(codePoint, out var known)) return known;

        var glyph = TypefaceOf(codePoint).GlyphOf(codePoint);
        glyphs[codePoint] = glyph;
        return glyph;
    }

    private Typeface TypefaceOf(int codePoint)
    {
        if (own.Has(codePoint) || InstalledFontWith(codePoint) is not { } other) return own;
        return borrowed.GetOrAdd(other.FamilyName, static (_, other) => new Typeface(other), other);
    }

    private SKTypeface? InstalledFontWith(int codePoint) =>
        SKFontManager.Default.MatchCharacter(Family, weight, Languages, codePoint);
}
