using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>Draws glyphs in white when they are first needed, and keeps them side by side on large textures, the pages.</summary>
internal sealed class GlyphCache
{
    private const int PageWidth = 1024, BytesPerPixel = 4;

    // Making a higher page takes a whole frame, so this is only done for a glyph that needs it.
    private const int UsualPageHeight = 256;

    private const int MostPages = 24, NewGlyphsPerFrame = 32;

    private readonly Dictionary<GlyphLook, GlyphPicture> pictures = [];
    private readonly List<Texture> pages = [];
    private Task<byte[]>? sparePage;
    private int shelfX, shelfY, shelfHeight, newGlyphsInFrame;

    /// <summary>Whether a new glyph may be left to the next frame. False if only a single frame is drawn.</summary>
    public bool SpreadsWork { get; set; }

    /// <summary>
    /// An object that is replaced whenever the cache is cleared. So a text can notice that the pictures it has kept are gone.
    /// </summary>
    public object Edition { get; private set; } = new();

    /// <param name="canWait">
    /// Whether the glyph is hardly visible. In a frame with many new glyphs it may then be missing, and its picture is empty.
    /// </param>
    public GlyphPicture PictureOf(in GlyphLook look, bool canWait)
    {
        if (pictures.TryGetValue(look, out var picture)) return picture;

        newGlyphsInFrame++;
        if (newGlyphsInFrame > NewGlyphsPerFrame && canWait && SpreadsWork) return default;

        picture = Rasterise(look);
        pictures[look] = picture;
        return picture;
    }

    /// <summary>
    /// Frees memory before a new frame. If the cache has grown too large, it is cleared, and all glyphs must be drawn anew.
    /// </summary>
    public void Trim()
    {
        newGlyphsInFrame = 0;
        if (pages.Count > MostPages) Clear();

        // A full page doesn't change any more, so its pixels are freed once OpenGL has them. The last page is still being filled.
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

        // A page can be made higher for a large glyph, but no higher than it is wide. A glyph that is larger isn't drawn.
        if (bounds.Width > PageWidth || bounds.Height > PageWidth) return default;

        var (page, x, y) = Shelve(bounds.Width, bounds.Height);
        var pageBytes = page.ChangeRows(y, bounds.Height);
        fixed (byte* pixels = &pageBytes[(y * PageWidth + x) * BytesPerPixel])
        {
            var format = Pictures.Format(bounds.Width, bounds.Height);
            using var surface = SKSurface.Create(format, (nint)pixels, PageWidth * BytesPerPixel);
            Paint(surface.Canvas, font, look, new SKPoint(look.Shift - bounds.Left, -bounds.Top));
        }
        var pageSize = new Vector2(page.Width, page.Height);
        var uv = Rect.Between(new Vector2(x, y) / pageSize, new Vector2(x + bounds.Width, y + bounds.Height) / pageSize);

        // For Skia y points down, but in the picture's bounds it points up.
        return new GlyphPicture(page, uv, new Rect(bounds.Left, -bounds.Bottom, bounds.Width, bounds.Height));
    }

    private static void Paint(SKCanvas canvas, SKFont font, in GlyphLook look, SKPoint origin)
    {
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        canvas.Translate(origin);

        // The glyph is drawn as an outline. If Skia drew it as text, the edges would be tuned to white text, but the glyph is
        // shown in any colour. Emoji have no outline, so they are drawn as text below.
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

    private static byte[] NewPage() => new byte[PageWidth * UsualPageHeight * BytesPerPixel];

    // Making a page takes long, because new memory is slow at first. So the next page is made in advance, on another thread.
    private byte[] TakeSparePage()
    {
        var page = sparePage is { IsCompletedSuccessfully: true } ? sparePage.Result : NewPage();
        sparePage = SpreadsWork ? Task.Run(NewPage) : null;
        return page;
    }

    // Finds room for a glyph. A page is filled in rows, the shelves, and a row is as high as its highest glyph.
    private (Texture Page, int X, int Y) Shelve(int width, int height)
    {
        if (shelfX + width > PageWidth) BeginShelf(shelfY + shelfHeight);
        if (pages.Count == 0 || shelfY + height > pages[^1].Height)
        {
            var rows = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(UsualPageHeight, height));
            var pixels = rows == UsualPageHeight ? TakeSparePage() : new byte[PageWidth * rows * BytesPerPixel];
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
