namespace Yorunami.Engine;

/// <summary>
/// Tells which parts of a picture are visible. The picture is divided into 32 × 32 cells. Without a graphics card each blended
/// pixel takes time, so the empty cells are not drawn.
/// </summary>
internal sealed class Coverage
{
    public const int Cells = 32;

    private const int HighestClearAlpha = 2, LowestOpaqueAlpha = 250;

    // Each number is a row of cells, with a bit for each cell. A cell is solid if it hides everything behind it.
    private readonly uint[] visible = new uint[Cells], solid = new uint[Cells];

    // The first and last visible place in each row of cells, as shares of the picture's width.
    private readonly (float Left, float Right)[] spans = new (float, float)[Cells];

    public Coverage(Raster raster)
    {
        if (raster.Width < Cells || raster.Height < Cells)
        {
            // Some cells would have no pixel, and seem to be empty.
            Array.Fill(visible, uint.MaxValue);
            Array.Fill(spans, (0, 1));
            return;
        }

        // The scan moves the edges of each span outwards. So the left one starts at the far right, and the right one at the far
        // left.
        Array.Fill(spans, (1, 0));
        Span<uint> opaque = stackalloc uint[Cells];
        opaque.Fill(uint.MaxValue);
        Scan(raster, opaque);

        // A cell counts as solid only if its neighbours are opaque too. Otherwise, when the picture is bent, what lies behind the
        // cell could come into view at the cell's edge.
        for (var row = 1; row < Cells - 1; row++)
        {
            var opaqueUpAndDown = opaque[row - 1] & opaque[row] & opaque[row + 1];
            solid[row] = opaqueUpAndDown & (opaqueUpAndDown << 1) & (opaqueUpAndDown >> 1);
        }
    }

    /// <summary>
    /// A bit for each cell of a row, the lowest for the leftmost cell. It is 1 if anything is visible in the cell.
    /// </summary>
    public uint VisibleCells(int row) => visible[row];

    /// <summary>
    /// The left and right edge of the visible part between two heights. All four numbers are shares of the picture's size.
    /// </summary>
    public (float Left, float Right) Span(float top, float bottom)
    {
        float left = 1, right = 0;
        var first = Math.Clamp((int)(top * Cells), 0, Cells - 1);
        var last = Math.Clamp((int)(bottom * Cells), 0, Cells - 1);
        for (var row = first; row <= last; row++)
        {
            left = Math.Min(left, spans[row].Left);
            right = Math.Max(right, spans[row].Right);
        }

        // Where nothing is visible, the span has no width.
        return left < right ? (left, right) : (0.5f, 0.5f);
    }

    /// <summary>Whether a cell of another, coarser grid shows anything.</summary>
    /// <param name="isRim">
    /// Whether this picture is the white rim behind a drawing. The drawing hides the solid middle of the rim's picture, which
    /// therefore doesn't count.
    /// </param>
    public bool Shows(int column, int row, int columns, int rows, bool isRim)
    {
        // The coarser cell covers these columns and rows, some of them only in part. The mask has a bit for each covered column.
        var left = column * Cells / columns;
        var right = DivideRoundingUp((column + 1) * Cells, columns);
        var mask = (uint)((1UL << (right - left)) - 1) << left;
        var top = row * Cells / rows;
        var bottom = DivideRoundingUp((row + 1) * Cells, rows);

        var any = false;
        var hidden = isRim;
        for (var y = top; y < bottom; y++)
        {
            any |= (visible[y] & mask) != 0;
            hidden &= (solid[y] & mask) == mask;
        }
        return any && !hidden;
    }

    private static int DivideRoundingUp(int number, int divisor) => (number + divisor - 1) / divisor;

    private void Scan(Raster raster, Span<uint> opaque)
    {
        var bits = new uint[raster.Width];
        for (var x = 0; x < bits.Length; x++) bits[x] = 1u << (x * Cells / raster.Width);
        for (var y = 0; y < raster.Height; y++)
        {
            var line = raster.Row(y);
            uint seen = 0, translucent = 0;
            for (var x = 0; x < bits.Length; x++)
            {
                var alpha = line[x * 4 + 3];
                if (alpha > HighestClearAlpha) seen |= bits[x];
                if (alpha < LowestOpaqueAlpha) translucent |= bits[x];
            }
            var row = y * Cells / raster.Height;
            visible[row] |= seen;
            opaque[row] &= ~translucent;
            if (seen == 0) continue;

            // The span gets one more pixel on each side, since smooth scaling spreads the outermost pixels a little.
            int first = 0, end = raster.Width;
            while (line[first * 4 + 3] <= HighestClearAlpha) first++;
            while (line[(end - 1) * 4 + 3] <= HighestClearAlpha) end--;
            var left = Math.Max(first - 1, 0) / (float)raster.Width;
            var right = Math.Min(end + 1, raster.Width) / (float)raster.Width;
            spans[row] = (Math.Min(spans[row].Left, left), Math.Max(spans[row].Right, right));
        }
    }
}
