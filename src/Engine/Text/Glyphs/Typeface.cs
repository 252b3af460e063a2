using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>One installed font file, as Skia draws it and HarfBuzz shapes it.</summary>
internal sealed class Typeface
{
    /// <summary>The size at which glyphs are measured and shaped.</summary>
    public const int Em = 1000;

    private readonly ConcurrentDictionary<ushort, Glyph> glyphs = [];
    private readonly SKTypeface face;
    private readonly SKFont measuring;

    public Typeface(SKTypeface face)
    {
        this.face = face;
        measuring = Sized(Em);
        Shaping = OpenForShaping(face);
    }

    /// <summary>
    /// The font as HarfBuzz needs it, or null if its file can't be read in place. Then its text stays unshaped.
    /// </summary>
    public HarfBuzzSharp.Font? Shaping { get; }

    public SKFont Sized(float size) =>
        new(face, size) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };

    public bool Has(int codePoint) => measuring.ContainsGlyph(codePoint);

    public Glyph GlyphOf(int codePoint) => GlyphAt(measuring.GetGlyph(codePoint));

    public Glyph GlyphAt(ushort id)
    {
        if (glyphs.TryGetValue(id, out var known)) return known;

        var glyph = new Glyph(this, id, measuring.MeasureText([id]) / Em);
        glyphs[id] = glyph;
        return glyph;
    }

    private static HarfBuzzSharp.Font? OpenForShaping(SKTypeface face)
    {
        var file = face.OpenStream(out var index);
        if (file is null || file.GetMemoryBase() == 0) return null;

        // HarfBuzz keeps both of these for as long as the font needs them, though they are disposed of here.
        using var blob = new Blob(file.GetMemoryBase(), file.Length, MemoryMode.ReadOnly, file.Dispose);
        using var tables = new Face(blob, index);
        var font = new HarfBuzzSharp.Font(tables);
        font.SetScale(Em, Em);
        return font;
    }
}
