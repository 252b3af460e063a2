namespace Yorunami.Engine;

/// <summary>Remembers for each small tile of the picture which batch has drawn on it last.</summary>
internal sealed class CoverMap
{
    // The side of a tile in screen units. It is small enough that neighbouring cells of a list don't share a tile.
    private const float TileSize = 4;

    private ushort[] tiles = [];
    private int columns;
    private float tilesPerPixel;

    public void Resize(Vector2 screenSize, float pixelScale)
    {
        tilesPerPixel = 1 / (TileSize * pixelScale);

        // The screen's edges are rounded to whole pixels, and so may lie one tile further.
        var lastColumn = (int)(screenSize.X / TileSize) + 1;
        var lastRow = (int)(screenSize.Y / TileSize) + 1;
        columns = lastColumn + 1;
        var count = columns * (lastRow + 1);
        if (tiles.Length != count) tiles = new ushort[count];
    }

    public void Clear() => Array.Clear(tiles);

    /// <summary>
    /// The index of the last batch that has drawn anywhere in this part of the picture. If nothing was drawn there, it is 0, the
    /// index of the first batch.
    /// </summary>
    public int LastBatchIn(Rect pixels)
    {
        var (left, bottom, width, height) = TilesOf(pixels);
        ushort last = 0;
        for (var row = bottom; row < bottom + height; row++)
        {
            // Finds any tile with a later batch than the last, until there is none. This search skips many tiles at once, which a
            // loop over each of them could not.
            var run = tiles.AsSpan(row * columns + left, width);
            while (true)
            {
                var higher = run.IndexOfAnyExceptInRange((ushort)0, last);
                if (higher < 0) break;
                last = run[higher];
            }
        }
        return last;
    }

    public void Cover(Rect pixels, int batch)
    {
        var (left, bottom, width, height) = TilesOf(pixels);
        for (var row = bottom; row < bottom + height; row++) tiles.AsSpan(row * columns + left, width).Fill((ushort)batch);
    }

    private (int Left, int Bottom, int Width, int Height) TilesOf(Rect pixels)
    {
        var min = pixels.Min * tilesPerPixel;
        var max = pixels.Max * tilesPerPixel;
        int left = (int)min.X, bottom = (int)min.Y;
        return (left, bottom, (int)max.X - left + 1, (int)max.Y - bottom + 1);
    }
}
