using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>Draws glyphs in white when they are first needed, and keeps them side by side on large textures, the pages.</summary>
internal sealed class GlyphCache
{
    private const int PageWidth = 1024;

    /// <summary>The height of a page, unless a glyph needs more. Making a higher one would take a whole frame.</summary>
    private const int PageHeight = 256;

    /// <summary>The most pages before the cache starts anew.</summary>
    private const int MostPages = 24;

    /// <summary>How many new glyphs a frame draws before those that can wait are left to the next frame.</summary>
    private const int NewGlyphsPerFrame = 32;

    private readonly Dictionary<GlyphLook, GlyphPicture> pictures = [];
    private readonly List<Texture> pages = [];
    private Task<byte[]>? spare;
    private int shelfX, shelfY, shelfHeight, newGlyphs;

    /// <summary>Whether a new glyph may be left to the next frame. False for a single picture, which no frame follows.</summary>
    public bool SpreadsWork { get; set; }

    /// <summary>
    /// An object that is replaced whenever the cache is cleared. By this, others notice that the pictures they hold are gone.
    /// </summary>
    public object Edition { get; private set; } = new();

    /// <summary>The picture of a glyph, which is drawn now if the cache doesn't have it.</summary>
    /// <param name="canWait">The glyph is hardly visible, so it may be missing in a frame with many new glyphs.</param>
    public GlyphPicture PictureOf(in GlyphLook look, bool canWait)
    {
        if (pictures.TryGetValue(look, out var picture)) return picture;

        newGlyphs++;
        if (newGlyphs > NewGlyphsPerFrame && canWait && SpreadsWork) return default;

        picture = Rasterise(look);
        pictures[look] = picture;
        return picture;
    }

    /// <summary>
    /// Clears a cache that has grown large. To be called between frames: the glyphs still in use are drawn again in the next one.
    /// </summary>
    public void Trim()
    {
        newGlyphs = 0;
        if (pages.Count > MostPages) Clear();

        // The last page is still being filled.
        for (var i = 0; i < pages.Count - 1; i++) pages[i].LetGoOfShownPixels();
    }

    public void Clear()
    {
        foreach (var page in pages) page.Release();
        pages.Clear();
        pictures.Clear();
        Edition = new object();
    }

    private unsafe GlyphPicture Rasterise(in GlyphLook look)
    {
        using var font = look.Glyph.Face.Sized(look.Size);
        font.SkewX = -look.Slant;
        font.MeasureText([look.Glyph.Id], out var ink);
        if (ink.IsEmpty) return default;

        // One clear pixel all round keeps neighbours on the page from bleeding in.
        var margin = look.Stroke / 2 + 1;
        var bounds = SKRectI.Ceiling(SKRect.Inflate(ink, margin, margin), outwards: true);

        // A page can be made higher for a large glyph, but no higher than it is wide.
        if (bounds.Width > PageWidth || bounds.Height > PageWidth) return default;

        var (page, x, y) = Shelve(bounds.Width, bounds.Height);
        fixed (byte* pixels = &page.ChangeRows(y, bounds.Height)[(y * PageWidth + x) * 4])
        {
            using var surface = SKSurface.Create(Pictures.Format(bounds.Width, bounds.Height), (nint)pixels, PageWidth * 4);
            Paint(surface.Canvas, font, look, new SKPoint(look.Shift - bounds.Left, -bounds.Top));
        }
        var pageSize = new Vector2(page.Width, page.Height);
        var uv = Rect.Between(new Vector2(x, y) / pageSize, new Vector2(x + bounds.Width, y + bounds.Height) / pageSize);
        return new GlyphPicture(page, uv, new Rect(bounds.Left, -bounds.Bottom, bounds.Width, bounds.Height));
    }

    private static void Paint(SKCanvas canvas, SKFont font, in GlyphLook look, SKPoint origin)
    {
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        canvas.Translate(origin);

        // Skia's own pictures of glyphs are tuned to one text colour, and outlines aren't. Emoji have no outline, so they are
        // drawn as text below.
        using var outline = font.GetGlyphPath(look.Glyph.Id);
        if (outline is { IsEmpty: false })
        {
            canvas.DrawPath(outline, paint);
            if (look.Stroke <= 0) return;

            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = look.Stroke;
            canvas.DrawPath(outline, paint);
            return;
        }
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([look.Glyph.Id], font);
        using var blob = builder.Build();
        canvas.DrawText(blob, 0, 0, paint);
    }

    private static byte[] NewPage() => new byte[PageWidth * PageHeight * 4];

    // Fresh memory is slow to touch, so the next page is made beside the frames.
    private byte[] TakeSparePage()
    {
        var page = spare is { IsCompletedSuccessfully: true } ? spare.Result : NewPage();
        spare = SpreadsWork ? Task.Run(NewPage) : null;
        return page;
    }

    // Finds room for a glyph. A page is filled in rows, the shelves, and a row is as high as its highest glyph.
    private (Texture Page, int X, int Y) Shelve(int width, int height)
    {
        if (shelfX + width > PageWidth) BeginShelf(shelfY + shelfHeight);
        if (pages.Count == 0 || shelfY + height > pages[^1].Height)
        {
            var rows = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(PageHeight, height));
            var pixels = rows == PageHeight ? TakeSparePage() : new byte[PageWidth * rows * 4];
            pages.Add(new Texture(PageWidth, rows, () => pixels) { Name = "Glyphs" });
            BeginShelf(0);
        }

        var x = shelfX;
        shelfX += width;
        shelfHeight = Math.Max(shelfHeight, height);
        return (pages[^1], x, shelfY);
    }

    private void BeginShelf(int y)
    {
        shelfX = 0;
        shelfY = y;
        shelfHeight = 0;
    }
}
