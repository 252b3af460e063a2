using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>
/// Paints drawings side by side into one texture, together with the white rims that lie under some of them. The painting is done
/// on another thread. The first use of the drawings waits until it is finished.
/// </summary>
internal sealed class CutoutAtlas
{
    // The room around each drawing in pixels, in which its edge can fade out.
    private const float MarginPixels = 1.5f;

    private const int GapPixels = 2;

    // How strongly a drawing is blurred to make its rim, as a share of the rim's width. Whiten then turns the blurred drawing
    // into a white shape. At this strength, the shape is larger than the drawing by exactly the rim's width.
    private const float BlurPerRim = 0.75f;

    // A colour matrix that turns a blurred picture into a white shape with a sharp edge: alpha' = 10 alpha − 0.9.
    private static readonly float[] Whiten = [0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 10, -0.9f];

    private readonly Task<(Dictionary<string, Cutout> Pieces, Dictionary<string, Cutout> Rims)> painting;

    /// <param name="rims">The rims by name, each with the pieces that it surrounds.</param>
    /// <param name="scale">How many pixels there are for each unit of length in the drawings.</param>
    public CutoutAtlas(Dictionary<string, VectorPicture> pieces, Dictionary<string, string[]> rims, float scale, float rimPixels)
    {
        List<Tile> tiles =
        [
            .. pieces.Select(piece => new Tile(piece.Key, [piece.Value], scale, rimPixels: 0)),
            .. rims.Select(rim => new Tile(rim.Key, Array.ConvertAll(rim.Value, name => pieces[name]), scale, rimPixels)),
        ];
        var page = Arrange(tiles);
        painting = Task.Run(() => PaintAll(tiles, page));
        Texture = page.ToTexture(painting);
    }

    public Texture Texture { get; }

    public bool IsPainted => painting.IsCompleted;

    public Dictionary<string, Cutout> Pieces => painting.Result.Pieces;
    public Dictionary<string, Cutout> Rims => painting.Result.Rims;

    private static (Dictionary<string, Cutout>, Dictionary<string, Cutout>) PaintAll(List<Tile> tiles, Raster page)
    {
        page.Pixels.Clear();
        var cutouts = new Cutout[tiles.Count];
        Parallel.For(0, tiles.Count, i => cutouts[i] = Paint(tiles[i], page));

        var pieces = new Dictionary<string, Cutout>();
        var rims = new Dictionary<string, Cutout>();
        foreach (var (tile, cutout) in tiles.Zip(cutouts))
        {
            if (cutout.IsRim) rims[tile.Name] = cutout;
            else pieces[tile.Name] = cutout;
        }

        return (pieces, rims);
    }

    private static Cutout Paint(Tile tile, Raster page)
    {
        var patch = page.Patch(tile.Left, tile.Top, tile.Width, tile.Height).Paint(tile.Bounds, canvas =>
        {
            if (tile.IsRim) BeginRimLayer(canvas, tile.RimWidth);
            foreach (var drawing in tile.Drawings) drawing.DrawOn(canvas);

            // If this is a rim, its layer ends here. Only now is the layer blurred, whitened and painted.
            canvas.RestoreToCount(1);
        });

        var corner = new Vector2(tile.Left, tile.Top);
        var pageSize = new Vector2(page.Width, page.Height);
        var uv = Rect.Between(corner / pageSize, (corner + new Vector2(tile.Width, tile.Height)) / pageSize);
        return new Cutout(tile.Bounds, uv, new Coverage(patch), tile.IsRim);
    }

    private static void BeginRimLayer(SKCanvas canvas, float width)
    {
        using var blur = SKImageFilter.CreateBlur(BlurPerRim * width, BlurPerRim * width);
        using var whiten = SKColorFilter.CreateColorMatrix(Whiten);
        using var rim = SKImageFilter.CreateColorFilter(whiten, blur);
        using var paint = new SKPaint { ImageFilter = rim };
        canvas.SaveLayer(paint);
    }

    // The tiles stand in rows, the highest tiles first. Returns a page that has room for all of them.
    private static Raster Arrange(List<Tile> tiles)
    {
        // The page is about as high as it is wide. It has some room to spare, since the rows can't be filled completely.
        var area = tiles.Sum(tile => (tile.Width + GapPixels) * (tile.Height + GapPixels));
        var width = Math.Max((int)(MathF.Sqrt(area) * 1.15f), tiles.Max(tile => tile.Width) + GapPixels);
        int left = 0, top = 0, rowHeight = 0;
        foreach (var tile in tiles.OrderByDescending(tile => tile.Height))
        {
            if (left + tile.Width + GapPixels > width)
            {
                left = 0;
                top += rowHeight;
                rowHeight = 0;
            }

            tile.Left = left + GapPixels / 2;
            tile.Top = top + GapPixels / 2;
            left += tile.Width + GapPixels;
            rowHeight = Math.Max(rowHeight, tile.Height + GapPixels);
        }
        return new Raster(width, top + rowHeight);
    }

    private sealed class Tile
    {
        public Tile(string name, VectorPicture[] drawings, float scale, float rimPixels)
        {
            Name = name;
            Drawings = drawings;
            RimWidth = rimPixels / scale;
            var margin = new Vector2(MarginPixels / scale + RimWidth);
            Bounds = Rect.Between(
                drawings.Select(drawing => drawing.Bounds.Min).Aggregate(Vector2.Min) - margin,
                drawings.Select(drawing => drawing.Bounds.Max).Aggregate(Vector2.Max) + margin);
            (Width, Height) = Raster.SizeOf(Bounds, new Vector2(scale));
        }

        public string Name { get; }
        public VectorPicture[] Drawings { get; }

        /// <summary>The width of the rim in the drawing's units; 0 for a drawing.</summary>
        public float RimWidth { get; }

        public bool IsRim => RimWidth > 0;

        public Rect Bounds { get; }
        public int Width { get; }
        public int Height { get; }
        public int Left { get; set; }
        public int Top { get; set; }
    }
}
