namespace Yorunami.Tour;

/// <summary>Where one figure on a canvas has ink, to the pixel.</summary>
internal sealed class SeenFigure : Painter
{
    private const byte Solid = 128;

    // On the figures' canvas, from the middle of the head: where it ends, the corners of the eyes, and the mouth.
    private const float Top = 220, EyeHeight = 8, Mouth = 62;
    private static readonly float[] EyeCorners = [-80, -28, 28, 80];

    private readonly List<(Texture Texture, Vertex[] Corners)> triangles = [];
    private readonly Dictionary<Texture, byte[]> pixels = [];

    public SeenFigure(Figure figure, Brush brush)
    {
        (Figure, Clip) = (figure, brush.Clip);
        var view = new Matrix4x4(brush.WorldToScreen);
        var shadow = figure.Shadow;
        figure.Shadow = 0;
        figure.DrawOnCanvas(this, view, alpha: 1);
        figure.Shadow = shadow;

        var middle = OnScreen("head");
        var up = (OnScreen("over") - middle) / Top;
        Face = [.. EyeCorners.Select(across => middle + new Vector2(up.Y, -up.X) * across - up * EyeHeight), middle - up * Mouth];

        Vector2 OnScreen(string point) => new Projection(view).Project(figure.Point(point), default, 0).Position;
    }

    public Figure Figure { get; }

    /// <summary>The part of the screen that its masks leave.</summary>
    public Rect Clip { get; }

    public Vector2[] Face { get; }

    public override float PixelScale => 1;
    public override Material? Material { get; set; }
    public override bool Opaque { get; set; }

    /// <summary>It has ink there, whatever its masks leave of that.</summary>
    public bool Covers(Vector2 point) => triangles.Exists(each => AlphaAt(point, each.Texture, each.Corners) > Solid);

    public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        for (var i = 0; i < indices.Length; i += 3)
            triangles.Add((texture!, [vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]]));
    }

    public override void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices) { }

    public override void PushClip(Rect screenRect) { }

    public override void PopClip() { }

    private byte AlphaAt(Vector2 point, Texture texture, Vertex[] corners)
    {
        var (one, other) = (corners[1].Position - corners[0].Position, corners[2].Position - corners[0].Position);
        var way = point - corners[0].Position;
        var area = Cross(one, other);
        var (alongOne, alongOther) = (Cross(way, other) / area, Cross(one, way) / area);
        if (!(alongOne >= 0 && alongOther >= 0 && alongOne + alongOther <= 1)) return 0;

        var uv = corners[0].Uv + (corners[1].Uv - corners[0].Uv) * alongOne + (corners[2].Uv - corners[0].Uv) * alongOther;
        if (!pixels.TryGetValue(texture, out var sheet)) pixels[texture] = sheet = texture.ReadPixels();
        var (x, y) = (Math.Min((int)(uv.X * texture.Width), texture.Width - 1), Math.Min((int)(uv.Y * texture.Height), texture.Height - 1));
        return sheet[(y * texture.Width + x) * 4 + 3];
    }

    private static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
