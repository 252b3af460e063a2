namespace Yorunami.Client;

/// <summary>
/// The picture of the city, which is dark wherever no light reaches. It is drawn as a grid, and the dark lies in the colours of
/// the grid's corners. So the picture, the night and the lights take a single opaque drawing pass in each frame.
/// </summary>
public sealed class CityGround : Graphic
{
    private const int Columns = 35, Rows = 17;
    private const float LightRadius = 236;
    private const float Darkness = 0.72f, ShareOfDarkTakenInTheMiddle = 0.9f;

    private static readonly Color Night = new(0.19f, 0.17f, 0.31f);
    private static readonly ushort[] Triangles = [.. Enumerable.Range(0, Columns * Rows).SelectMany(TrianglesOfCell)];

    [Wired] public Sprite sprite = null!;
    [Wired] public List<AreaLight> areas = [];

    private readonly Vertex[] corners = new Vertex[(Columns + 1) * (Rows + 1)];

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        if (sprite == null) return;

        var area = Transform.Rect;
        var placeOnMap = Transform.LocalPosition.AsVector2();
        for (var i = 0; i < corners.Length; i++)
        {
            var (row, column) = Math.DivRem(i, Columns + 1);
            var share = new Vector2((float)column / Columns, (float)row / Rows);
            var point = area.Min + area.Size * share;
            var colour = Color.Lerp(Color.White, Night, DarkAt(placeOnMap + point)) * brush.Tint;

            // The map is measured from its lower edge, and the picture from its upper one.
            corners[i] = new Vertex(Vector2.Transform(point, toScreen), share with { Y = 1 - share.Y }, colour.Packed());
        }

        brush.Painter.Opaque = brush.Tint.A >= 1;
        brush.Painter.Triangles(sprite.Texture, corners, Triangles);
        brush.Painter.Opaque = false;
    }

    private static IEnumerable<ushort> TrianglesOfCell(int cell)
    {
        // Each row of cells has one more corner than cells.
        var low = cell + cell / Columns;
        var high = low + Columns + 1;
        return ((int[])[low, high, high + 1, low, high + 1, low + 1]).Select(corner => (ushort)corner);
    }

    private float DarkAt(Vector2 pointOnMap)
    {
        var dark = Darkness;
        foreach (var light in areas)
        {
            if (light.Reach <= 0) continue;
            var distance = Vector2.Distance(pointOnMap, light.Transform.LocalPosition.AsVector2());
            var shareOfRadius = distance / (LightRadius * light.Reach);
            if (shareOfRadius >= 1) continue;

            var brightness = 1 - shareOfRadius * shareOfRadius;
            dark *= 1 - ShareOfDarkTakenInTheMiddle * brightness;
        }

        return dark;
    }
}
