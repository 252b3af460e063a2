using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>White pictures of glyphs, drawn when first needed and shelved on texture pages.</summary>
internal sealed class GlyphCache
{
    /// <summary>A page is low, unless a glyph needs more: making a large one would cost a whole frame.</summary>
    private const int PageWidth = 1024, PageHeight = 256, MostPages = 24;

    private const int NewGlyphsAFrame = 32;

    private readonly Dictionary<GlyphLook, GlyphPicture> pictures = [];
    private readonly List<Texture> pages = [];
    private Task<byte[]>? spare;
    private int shelfX, shelfY, shelfHeight, newGlyphs;

    /// <summary>Set where frames follow one another, so that a glyph can be left to the next.</summary>
    public bool SpreadsWork { get; set; }

    /// <summary>Another one after each clearing: the pictures of the one before are gone.</summary>
    public object Edition { get; private set; } = new();

    /// <param name="canWait">Hardly seen: it stays empty in a frame that has drawn its share of new glyphs.</param>
    public GlyphPicture PictureOf(in GlyphLook look, bool canWait)
    {
        if (pictures.TryGetValue(look, out var picture)) return picture;
        if (++newGlyphs > NewGlyphsAFrame && canWait && SpreadsWork) return default;
        return pictures[look] = Rasterise(look);
    }

    /// <summary>Between frames: starts afresh once the cache has grown large. What is still shown comes back by itself.</summary>
    public void Trim()
    {
        newGlyphs = 0;
        if (pages.Count > MostPages) Clear();

        // The last one is still being filled.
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
        // Outlines, unlike Skia's own glyph masks, aren't tuned to one text colour; emoji have none.
        using var outline = font.GetGlyphPath(look.Glyph.Id);
        if (outline is { IsEmpty: false })
        {
            canvas.DrawPath(outline, paint);
            (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, look.Stroke);
            if (look.Stroke > 0) canvas.DrawPath(outline, paint);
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

    private (Texture Page, int X, int Y) Shelve(int width, int height)
    {
        if (shelfX + width > PageWidth) (shelfX, shelfY, shelfHeight) = (0, shelfY + shelfHeight, 0);
        if (pages.Count == 0 || shelfY + height > pages[^1].Height)
        {
            var rows = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(PageHeight, height));
            var pixels = rows == PageHeight ? TakeSparePage() : new byte[PageWidth * rows * 4];
            pages.Add(new Texture(PageWidth, rows, () => pixels) { Name = "Glyphs" });
            (shelfX, shelfY, shelfHeight) = (0, 0, 0);
        }
        shelfX += width;
        shelfHeight = Math.Max(shelfHeight, height);
        return (pages[^1], shelfX - width, shelfY);
    }
}
