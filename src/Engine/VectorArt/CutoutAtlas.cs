using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>
/// Named drawings painted side by side into one texture, with the white sticker rims that go under them.
/// The painting goes on beside the caller; the first use waits for it.
/// </summary>
internal sealed class CutoutAtlas
{
    private const float MarginPixels = 1.5f;
    private const int Gap = 2;

    /// <summary>Turns a blurred picture into a white shape with a crisp edge: alpha' = 10 alpha − 0.9.</summary>
    private static readonly float[] Whiten = [0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 10, -0.9f];

    private readonly Task<(Dictionary<string, Cutout> Pieces, Dictionary<string, Cutout> Rims)> painting;

    /// <param name="rims">Each rim by name, with the pieces that it runs around.</param>
    /// <param name="scale">Pixels for one unit of the drawings.</param>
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

    /// <summary>A use would not have to wait.</summary>
    public bool IsPainted => painting.IsCompleted;

    public Dictionary<string, Cutout> Pieces => painting.Result.Pieces;
    public Dictionary<string, Cutout> Rims => painting.Result.Rims;

    private static (Dictionary<string, Cutout>, Dictionary<string, Cutout>) PaintAll(List<Tile> tiles, Raster page)
    {
        page.Pixels.Clear();
        var cutouts = new Cutout[tiles.Count];
        Parallel.For(0, tiles.Count, i => cutouts[i] = Paint(tiles[i], page));
        var (pieces, rims) = (new Dictionary<string, Cutout>(), new Dictionary<string, Cutout>());
        foreach (var (tile, cutout) in tiles.Zip(cutouts)) (cutout.IsRim ? rims : pieces)[tile.Name] = cutout;
        return (pieces, rims);
    }

    private static Cutout Paint(Tile tile, Raster page)
    {
        var patch = page.Patch(tile.Left, tile.Top, tile.Width, tile.Height).Paint(tile.Bounds, canvas =>
        {
            if (tile.Rim > 0) BeginRim(canvas, 0.75f * tile.Rim);
            foreach (var layer in tile.Layers) layer.DrawOn(canvas);
            canvas.RestoreToCount(1);
        });
        var (corner, pageSize) = (new Vector2(tile.Left, tile.Top), new Vector2(page.Width, page.Height));
        var uv = Rect.Between(corner / pageSize, (corner + new Vector2(tile.Width, tile.Height)) / pageSize);
        return new Cutout(tile.Bounds, uv, new Coverage(patch), IsRim: tile.Rim > 0);
    }

    private static void BeginRim(SKCanvas canvas, float sigma)
    {
        using var blur = SKImageFilter.CreateBlur(sigma, sigma);
        using var whiten = SKColorFilter.CreateColorMatrix(Whiten);
        using var rim = SKImageFilter.CreateColorFilter(whiten, blur);
        using var paint = new SKPaint { ImageFilter = rim };
        canvas.SaveLayer(paint);
    }

    /// <summary>Sets the tiles on shelves, tallest first, and gives the page that holds them.</summary>
    private static Raster Arrange(List<Tile> tiles)
    {
        var area = tiles.Sum(tile => (tile.Width + Gap) * (tile.Height + Gap));
        var width = Math.Max((int)(MathF.Sqrt(area) * 1.15f), tiles.Max(tile => tile.Width) + Gap);
        var (left, top, shelf) = (0, 0, 0);
        foreach (var tile in tiles.OrderByDescending(tile => tile.Height))
        {
            if (left + tile.Width + Gap > width) (left, top, shelf) = (0, top + shelf, 0);
            (tile.Left, tile.Top) = (left + Gap / 2, top + Gap / 2);
            left += tile.Width + Gap;
            shelf = Math.Max(shelf, tile.Height + Gap);
        }
        return new Raster(width, top + shelf);
    }

    private sealed class Tile
    {
        public Tile(string name, VectorPicture[] layers, float scale, float rimPixels)
        {
            (Name, Layers, Rim) = (name, layers, rimPixels / scale);
            var margin = new Vector2(MarginPixels / scale + Rim);
            Bounds = Rect.Between(
                layers.Select(layer => layer.Bounds.Min).Aggregate(Vector2.Min) - margin,
                layers.Select(layer => layer.Bounds.Max).Aggregate(Vector2.Max) + margin);
            (Width, Height) = Raster.SizeOf(Bounds, new Vector2(scale));
        }

        public string Name { get; }
        public VectorPicture[] Layers { get; }

        /// <summary>The rim's width in the drawing's units; 0 for the picture itself.</summary>
        public float Rim { get; }

        public Rect Bounds { get; }
        public int Width { get; }
        public int Height { get; }
        public int Left { get; set; }
        public int Top { get; set; }
    }
}
