namespace Yorunami.Tour;

/// <summary>Tells for each pixel of the screen whether one figure on a canvas covers it.</summary>
internal sealed class SeenFigure : Painter
{
    // The alpha, up to 255, above which a pixel counts as covered.
    private const byte Solid = 128;

    // Distances from the middle of the head in the figure's own units: up to its point "over", down to the eyes and down to the
    // mouth, and to the side for the four corners of the eyes.
    private const float Over = 220, EyeHeight = 8, Mouth = 62;
    private static readonly float[] EyeCorners = [-80, -28, 28, 80];

    private readonly List<(Texture Texture, Vertex[] Corners)> triangles = [];
    private readonly Dictionary<Texture, byte[]> pixels = [];

    public SeenFigure(Figure figure, Brush brush)
    {
        Figure = figure;
        Clip = brush.Clip;
        var view = new Matrix4x4(brush.WorldToScreen);

        // Drawn without its shadow, which covers nothing.
        var shadow = figure.Shadow;
        figure.Shadow = 0;
        figure.DrawOnCanvas(this, view, alpha: 1);
        figure.Shadow = shadow;

        var middle = OnScreen("head");
        var up = (OnScreen("over") - middle) / Over;
        var right = new Vector2(up.Y, -up.X);
        Face = [.. EyeCorners.Select(across => middle + right * across - up * EyeHeight), middle - up * Mouth];

        Vector2 OnScreen(string point) => new Projection(view).Project(figure.Point(point), default, 0).Position;
    }

    public Figure Figure { get; }

    /// <summary>The part of the screen to which masks limit the figure.</summary>
    public Rect Clip { get; }

    /// <summary>Five points of the face on the screen: the corners of both eyes, and last the mouth.</summary>
    public Vector2[] Face { get; }

    public override float PixelScale => 1;
    public override Material? Material { get; set; }
    public override bool Opaque { get; set; }

    /// <summary>Whether the figure covers this point of the screen. Its masks are not taken into account.</summary>
    public bool Covers(Vector2 point) => triangles.Exists(each => AlphaAt(point, each.Texture, each.Corners) > Solid);

    public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        for (var i = 0; i < indices.Length; i += 3)
            triangles.Add((texture!, [vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]]));
    }

    public override void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices) { }

    public override void KeepPicture(Rect screenRect) { }

    public override void CoverWithKept(Rect screenRect, float alpha) { }

    public override void PushClip(Rect screenRect) { }

    public override void PopClip() { }

    // A textured triangle's alpha at a point; 0 outside the triangle.
    private byte AlphaAt(Vector2 point, Texture texture, Vertex[] corners)
    {
        // The point lies so many lengths of each side away from the first corner.
        var start = corners[0];
        var sideA = corners[1].Position - start.Position;
        var sideB = corners[2].Position - start.Position;
        var way = point - start.Position;
        var area = Cross(sideA, sideB);
        var alongA = Cross(way, sideB) / area;
        var alongB = Cross(sideA, way) / area;

        // A triangle without an area gives no number, and fails here too.
        var isInside = alongA >= 0 && alongB >= 0 && alongA + alongB <= 1;
        if (!isInside) return 0;

        var uv = start.Uv + (corners[1].Uv - start.Uv) * alongA + (corners[2].Uv - start.Uv) * alongB;
        var x = Math.Min((int)(uv.X * texture.Width), texture.Width - 1);
        var y = Math.Min((int)(uv.Y * texture.Height), texture.Height - 1);
        return PixelsOf(texture)[(y * texture.Width + x) * 4 + 3];
    }

    private byte[] PixelsOf(Texture texture)
    {
        if (!pixels.TryGetValue(texture, out var read))
        {
            read = texture.ReadPixels();
            pixels[texture] = read;
        }

        return read;
    }

    private static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
