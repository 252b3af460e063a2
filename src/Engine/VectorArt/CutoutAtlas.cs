using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>Named drawings painted side by side into one texture, with the white sticker rims that go under them.</summary>
internal sealed class CutoutAtlas
{
    private const float MarginPixels = 1.5f;
    private const int Gap = 2;

    /// <summary>Turns a blurred picture into a white shape with a crisp edge: alpha' = 10 alpha − 0.9.</summary>
    private static readonly float[] Whiten = [0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 10, -0.9f];

    /// <param name="rims">Each rim by name, with the pieces that it runs around.</param>
    /// <param name="scale">Pixels for one unit of the drawings.</param>
    public CutoutAtlas(Dictionary<string, VectorPicture> pieces, Dictionary<string, string[]> rims, float scale, float rimPixels)
    {
        var orders = pieces.Select(piece => (Name: piece.Key, Layers: new[] { piece.Value }, Rim: 0f))
            .Concat(
                rims.Select(rim => (Name: rim.Key, Layers: rim.Value.Select(name => pieces[name]).ToArray(), Rim: rimPixels)));
        var tiles = orders.AsParallel().AsOrdered().Select(order => Paint(order.Name, order.Layers, scale, order.Rim)).ToList();

        var page = Arrange(tiles);
        var pageSize = new Vector2(page.Width, page.Height);
        foreach (var tile in tiles)
        {
            tile.Raster.CopyTo(page, tile.Left, tile.Top);
            var corner = new Vector2(tile.Left, tile.Top);
            var uv = Rect.Between(corner / pageSize, (corner + new Vector2(tile.Raster.Width, tile.Raster.Height)) / pageSize);
            (tile.IsRim ? Rims : Pieces)[tile.Name] = new Cutout(tile.Bounds, uv, tile.Coverage, tile.IsRim);
        }
        Texture = page.ToTexture();
    }

    public Texture Texture { get; }
    public Dictionary<string, Cutout> Pieces { get; } = [];
    public Dictionary<string, Cutout> Rims { get; } = [];

    private static Tile Paint(string name, VectorPicture[] layers, float scale, float rimPixels)
    {
        var margin = new Vector2((MarginPixels + rimPixels) / scale);
        var bounds = Rect.Between(
            layers.Select(layer => layer.Bounds.Min).Aggregate(Vector2.Min) - margin,
            layers.Select(layer => layer.Bounds.Max).Aggregate(Vector2.Max) + margin);
        var raster = Raster.Paint(bounds, new Vector2(scale), canvas =>
        {
            if (rimPixels > 0) BeginRim(canvas, 0.75f * rimPixels / scale);
            foreach (var layer in layers) layer.DrawOn(canvas);
            canvas.RestoreToCount(1);
        });
        return new Tile(name, rimPixels > 0, bounds, raster, new Coverage(raster));
    }

    private static void BeginRim(SKCanvas canvas, float sigma)
    {
        using var blur = SKImageFilter.CreateBlur(sigma, sigma);
        using var whiten = SKColorFilter.CreateColorMatrix(Whiten);
        using var rim = SKImageFilter.CreateColorFilter(whiten, blur);
        using var paint = new SKPaint { ImageFilter = rim };
        canvas.SaveLayer(paint);
    }

    /// <summary>Sets the tiles on shelves, tallest first, and gives the empty page that holds them.</summary>
    private static Raster Arrange(List<Tile> tiles)
    {
        var area = tiles.Sum(tile => (tile.Raster.Width + Gap) * (tile.Raster.Height + Gap));
        var width = Math.Max((int)(MathF.Sqrt(area) * 1.15f), tiles.Max(tile => tile.Raster.Width) + Gap);
        var (left, top, shelf) = (0, 0, 0);
        foreach (var tile in tiles.OrderByDescending(tile => tile.Raster.Height))
        {
            if (left + tile.Raster.Width + Gap > width) (left, top, shelf) = (0, top + shelf, 0);
            (tile.Left, tile.Top) = (left + Gap / 2, top + Gap / 2);
            left += tile.Raster.Width + Gap;
            shelf = Math.Max(shelf, tile.Raster.Height + Gap);
        }
        return new Raster(width, top + shelf, new byte[width * (top + shelf) * 4]);
    }

    private sealed record Tile(string Name, bool IsRim, Rect Bounds, Raster Raster, Coverage Coverage)
    {
        public int Left { get; set; }
        public int Top { get; set; }
    }
}
