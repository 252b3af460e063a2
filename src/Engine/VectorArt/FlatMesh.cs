namespace Yorunami.Engine;

/// <summary>Collects the triangles of flat pictures that stand in space, and hands them to the painter in one piece.</summary>
internal sealed class FlatMesh
{
    private Vertex[] vertices = new Vertex[2048];
    private ushort[] indices = new ushort[8192];
    private readonly uint[] shades = new uint[16];
    private int vertexCount, indexCount;
    private float shadeFrom, shadesPerUnit;

    /// <summary>Everything draws on the main thread and flushes before it returns, so one mesh serves all.</summary>
    public static FlatMesh Shared { get; } = new();

    /// <summary>From the plane of the points that follow to the screen.</summary>
    public Projection View { get; set; }

    /// <summary>The packed colour of the points that follow.</summary>
    public uint Color
    {
        get;
        set => (field, shadesPerUnit) = (value, 0);
    }

    /// <summary>Instead of one colour, the points that follow get one between these two, by their place across.</summary>
    public void ShadeAcross(float from, float to, Color start, Color end)
    {
        for (var i = 0; i < shades.Length; i++) shades[i] = Engine.Color.Lerp(start, end, i / (shades.Length - 1f)).Packed();
        (shadeFrom, shadesPerUnit) = (from, (shades.Length - 1) / (to - from));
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

    /// <summary>Joins the points added last, row by row, into a grid of so many cells.</summary>
    public void JoinGrid(int columns, int rows, Cutout? onlyWhereShown = null)
    {
        var first = vertexCount - (columns + 1) * (rows + 1);
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                if (onlyWhereShown?.Coverage.Shows(column, row, columns, rows, onlyWhereShown.IsRim) ?? true)
                    JoinCell(first + row * (columns + 1) + column, columns + 1);
            }
        }
    }

    /// <summary>The whole picture, moved as one.</summary>
    public void AddRigid(Cutout? cutout, in Matrix3x2 placement)
    {
        if (cutout == null) return;
        for (var corner = 0; corner < 4; corner++)
        {
            var (across, down) = (corner % 2, corner / 2);
            Add(Vector2.Transform(cutout.PointAt(across, down), placement), cutout.UvAt(across, down));
        }
        JoinGrid(1, 1);
    }

    /// <summary>The picture on a grid whose points are moved one by one.</summary>
    public void AddWarped<TWarp>(Cutout? cutout, int columns, int rows, in TWarp warp) where TWarp : struct, IWarp
    {
        if (cutout == null) return;
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                var (across, down) = ((float)column / columns, (float)row / rows);
                Add(warp.Move(cutout.PointAt(across, down)), cutout.UvAt(across, down));
            }
        }
        JoinGrid(columns, rows, cutout);
    }

    /// <summary>For a picture that bends along its height only: a strip whose rows are cut to what they show.</summary>
    /// <param name="columns">More than one keep lines straight where the rows differ much in width.</param>
    public void AddStrip<TWarp>(Cutout cutout, int columns, int rows, in TWarp warp) where TWarp : struct, IWarp
    {
        for (var row = 0f; row <= rows; row++)
        {
            var down = row / rows;
            var (left, right) = cutout.Coverage.Span((row - 1) / rows, (row + 1) / rows);
            for (var column = 0f; column <= columns; column++)
            {
                var across = float.Lerp(left, right, column / columns);
                Add(warp.Move(cutout.PointAt(across, down)), cutout.UvAt(across, down));
            }
        }
        JoinGrid(columns, rows);
    }

    /// <summary>The part of the screen that the points added since the last flush lie in.</summary>
    public Rect Area
    {
        get
        {
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var vertex in vertices.AsSpan(0, vertexCount))
                (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
            return vertexCount == 0 ? default : Rect.Between(min, max);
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
        var (top, bottom) = ((ushort)corner, (ushort)(corner + stride));
        ReadOnlySpan<ushort> cell = [top, bottom, (ushort)(top + 1), (ushort)(top + 1), bottom, (ushort)(bottom + 1)];
        cell.CopyTo(indices.AsSpan(indexCount));
        indexCount += cell.Length;
    }
}
