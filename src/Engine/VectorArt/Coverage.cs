namespace Yorunami.Engine;

/// <summary>
/// Which cells of a 32 × 32 raster over a picture show anything, and which are opaque throughout.
/// Without a display card every blended pixel costs, so meshes leave the empty cells out.
/// </summary>
internal sealed class Coverage
{
    public const int Cells = 32;

    private readonly uint[] used = new uint[Cells];
    private readonly uint[] solid = new uint[Cells];

    /// <summary>Where each row of cells begins and ends to show anything, to the pixel.</summary>
    private readonly (float Left, float Right)[] spans = new (float, float)[Cells];

    public Coverage(Raster raster)
    {
        if (raster.Width < Cells || raster.Height < Cells)
        {
            Array.Fill(used, uint.MaxValue);
            Array.Fill(spans, (0, 1));
            return;
        }
        Array.Fill(spans, (1, 0));
        Span<uint> opaque = stackalloc uint[Cells];
        opaque.Fill(uint.MaxValue);
        Scan(raster, opaque);

        // A cell counts as solid only when its neighbours are too: meshes bend, and its edge may come into view.
        for (var row = 1; row < Cells - 1; row++)
        {
            var column = opaque[row - 1] & opaque[row] & opaque[row + 1];
            solid[row] = column & (column << 1) & (column >> 1);
        }
    }

    /// <summary>The used cells of a row, the leftmost in the lowest bit.</summary>
    public uint Row(int row) => used[row];

    /// <summary>Left and right edge of what lies between two heights; all four are shares of the picture.</summary>
    public (float Left, float Right) Span(float top, float bottom)
    {
        var (left, right) = (1f, 0f);
        var last = Math.Clamp((int)(bottom * Cells), 0, Cells - 1);
        for (var row = Math.Clamp((int)(top * Cells), 0, Cells - 1); row <= last; row++)
            (left, right) = (Math.Min(left, spans[row].Left), Math.Max(right, spans[row].Right));
        return left < right ? (left, right) : (0.5f, 0.5f);
    }

    /// <summary>Whether a cell of a coarser grid shows anything; of a rim, anything that its picture leaves uncovered.</summary>
    public bool Shows(int column, int row, int columns, int rows, bool isRim)
    {
        var left = column * Cells / columns;
        var width = ((column + 1) * Cells + columns - 1) / columns - left;
        var mask = (uint)((1UL << width) - 1) << left;
        var bottom = Math.Min(Cells, ((row + 1) * Cells + rows - 1) / rows);
        var (any, hidden) = (false, isRim);
        for (var y = row * Cells / rows; y < bottom; y++)
        {
            any |= (used[y] & mask) != 0;
            hidden &= (solid[y] & mask) == mask;
        }
        return any && !hidden;
    }

    private void Scan(Raster raster, Span<uint> opaque)
    {
        var bits = new uint[raster.Width];
        for (var x = 0; x < bits.Length; x++) bits[x] = 1u << (x * Cells / raster.Width);
        for (var y = 0; y < raster.Height; y++)
        {
            var line = raster.Row(y);
            var (seen, open) = (0u, 0u);
            for (var x = 0; x < bits.Length; x++)
            {
                var alpha = line[x * 4 + 3];
                if (alpha > 2) seen |= bits[x];
                if (alpha < 250) open |= bits[x];
            }
            var row = y * Cells / raster.Height;
            used[row] |= seen;
            opaque[row] &= ~open;
            if (seen == 0) continue;
            var (first, last) = (0, bits.Length - 1);
            while (line[first * 4 + 3] <= 2) first++;
            while (line[last * 4 + 3] <= 2) last--;
            spans[row] = (
                Math.Min(spans[row].Left, Math.Max(0, first - 1f) / raster.Width),
                Math.Max(spans[row].Right, Math.Min(raster.Width, last + 2f) / raster.Width));
        }
    }
}
