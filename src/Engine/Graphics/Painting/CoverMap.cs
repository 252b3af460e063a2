namespace Yorunami.Engine;

/// <summary>For each small tile of the picture, the last batch that draws on it.</summary>
internal sealed class CoverMap
{
    /// <summary>In screen units: fine enough to keep the cells of a list apart.</summary>
    private const float TileSize = 4;

    private ushort[] tiles = [];
    private int columns;
    private float tilesPerPixel;

    public void Resize(Vector2 screenSize, float pixelScale)
    {
        tilesPerPixel = 1 / (TileSize * pixelScale);
        columns = (int)(screenSize.X / TileSize) + 2;
        var count = columns * ((int)(screenSize.Y / TileSize) + 2);
        if (tiles.Length != count) tiles = new ushort[count];
    }

    public void Clear() => Array.Clear(tiles);

    public int LastBatchIn(Rect pixels)
    {
        var (left, foot, width, top) = TilesOf(pixels);
        ushort last = 0;
        for (var row = foot; row <= top; row++)
        {
            var run = tiles.AsSpan(row * columns + left, width);
            while (run.IndexOfAnyExceptInRange((ushort)0, last) is >= 0 and var higher) last = run[higher];
        }
        return last;
    }

    public void Cover(Rect pixels, int batch)
    {
        var (left, foot, width, top) = TilesOf(pixels);
        for (var row = foot; row <= top; row++) tiles.AsSpan(row * columns + left, width).Fill((ushort)batch);
    }

    private (int Left, int Foot, int Width, int Top) TilesOf(Rect pixels)
    {
        var (min, max) = (pixels.Min * tilesPerPixel, pixels.Max * tilesPerPixel);
        return ((int)min.X, (int)min.Y, (int)max.X - (int)min.X + 1, (int)max.Y);
    }
}
