namespace Yorunami.Engine;

/// <summary>Collects the triangles of flat pictures in the world, and hands them to the painter together.</summary>
internal sealed class FlatMesh
{
    private static readonly PerHost<FlatMesh> OfHost = new(() => new FlatMesh());

    private Vertex[] vertices = new Vertex[2048];
    private ushort[] indices = new ushort[8192];
    private int vertexCount, indexCount;

    // A horizontal gradient: its colours, the place where it begins, and the number of colours per unit of length. This number is
    // 0 while there is no gradient.
    private readonly uint[] shades = new uint[16];
    private float shadeFrom, shadesPerUnit;

    /// <summary>
    /// The mesh that all figures, effects and stages of a host share. They can do so because they draw one after the other, and
    /// each of them flushes the mesh when it has finished.
    /// </summary>
    public static FlatMesh Shared => OfHost.Value;

    /// <summary>The projection to the screen for all points that are added from now on.</summary>
    public Projection View { get; set; }

    /// <summary>The packed colour of the points that are added next. Setting it ends a gradient.</summary>
    public uint Color
    {
        get;
        set
        {
            field = value;
            shadesPerUnit = 0;
        }
    }

    /// <summary>Begins a horizontal gradient between two values of x. It colours the points that are added next.</summary>
    public void ShadeAcross(float from, float to, Color start, Color end)
    {
        for (var i = 0; i < shades.Length; i++) shades[i] = Engine.Color.Lerp(start, end, i / (shades.Length - 1f)).Packed();
        shadeFrom = from;
        shadesPerUnit = (shades.Length - 1) / (to - from);
    }

    public void Add(Vector2 point, Vector2 uv) => Add(new Vector3(point, 0), uv);

    public void Add(Vector3 point, Vector2 uv)
    {
        if (vertexCount == vertices.Length) Array.Resize(ref vertices, vertexCount * 2);
        var color = shadesPerUnit == 0
            ? Color
            : shades[(int)Math.Clamp((point.X - shadeFrom) * shadesPerUnit + 0.5f, 0, shades.Length - 1)];
        vertices[vertexCount++] = View.Project(point, uv, color);
    }

    /// <summary>Joins the points that were added last, row by row, into a grid with this many cells.</summary>
    /// <param name="picture">The picture on the grid. Cells in which nothing of the picture can be seen are left out.</param>
    public void JoinGrid(int columns, int rows, Cutout? picture = null)
    {
        var first = vertexCount - (columns + 1) * (rows + 1);
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var isSeen = picture is null || picture.IsSeenIn(column, row, columns, rows);
                if (isSeen) JoinCell(first + row * (columns + 1) + column, columns + 1);
            }
        }
    }

    public void AddQuad(Cutout? cutout, in Matrix3x2 placement)
    {
        if (cutout == null) return;
        for (var corner = 0; corner < 4; corner++)
        {
            int across = corner % 2, down = corner / 2;
            Add(Vector2.Transform(cutout.PointAt(across, down), placement), cutout.UvAt(across, down));
        }
        JoinGrid(1, 1);
    }

    /// <summary>Adds a picture that is bent. The picture lies on a grid, and the warp moves each point of the grid.</summary>
    public void AddWarped<TWarp>(Cutout? cutout, int columns, int rows, in TWarp warp) where TWarp : struct, IWarp
    {
        if (cutout == null) return;
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                float across = (float)column / columns, down = (float)row / rows;
                Add(warp.Move(cutout.PointAt(across, down)), cutout.UvAt(across, down));
            }
        }
        JoinGrid(columns, rows, cutout);
    }

    /// <summary>
    /// Adds a picture that bends only along its height. Each row of the grid is only as wide as the visible part of the picture.
    /// </summary>
    /// <param name="columns">
    /// The number of columns. Where the rows differ much in width, the two triangles of a cell stretch the picture differently,
    /// so that straight lines get kinks. With more columns the kinks are smaller.
    /// </param>
    public void AddStrip<TWarp>(Cutout cutout, int columns, int rows, in TWarp warp) where TWarp : struct, IWarp
    {
        for (var row = 0; row <= rows; row++)
        {
            var down = (float)row / rows;

            // Each row of points lies between two rows of cells. It has to be wide enough for what is visible in both of them.
            var (left, right) = cutout.Coverage.Span((row - 1f) / rows, (row + 1f) / rows);
            for (var column = 0; column <= columns; column++)
            {
                var across = float.Lerp(left, right, (float)column / columns);
                Add(warp.Move(cutout.PointAt(across, down)), cutout.UvAt(across, down));
            }
        }
        JoinGrid(columns, rows);
    }

    /// <summary>The part of the screen that is covered by the points since the last flush.</summary>
    public Rect Area
    {
        get
        {
            if (vertexCount == 0) return default;

            var min = vertices[0].Position;
            var max = min;
            foreach (var vertex in vertices.AsSpan(0, vertexCount))
            {
                min = Vector2.Min(min, vertex.Position);
                max = Vector2.Max(max, vertex.Position);
            }

            return Rect.Between(min, max);
        }
    }

    public void Flush(Painter painter, Texture texture)
    {
        if (indexCount > 0) painter.Triangles(texture, vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount));
        vertexCount = indexCount = 0;
    }

    private void JoinCell(int corner, int stride)
    {
        if (indexCount + 6 > indices.Length) Array.Resize(ref indices, indices.Length * 2);
        ushort top = (ushort)corner, bottom = (ushort)(corner + stride);
        ReadOnlySpan<ushort> cell = [top, bottom, (ushort)(top + 1), (ushort)(top + 1), bottom, (ushort)(bottom + 1)];
        cell.CopyTo(indices.AsSpan(indexCount));
        indexCount += cell.Length;
    }
}
