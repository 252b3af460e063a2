namespace Yorunami.Engine;

/// <summary>
/// Takes the triangles of a frame in the order in which they are drawn. Triangles without a texture show only their colour.
/// </summary>
public abstract class Painter
{
    /// <summary>How many pixels of the window one screen unit has.</summary>
    public abstract float PixelScale { get; }

    /// <summary>The material of all triangles that follow; null for the texture multiplied with a colour.</summary>
    public abstract Material? Material { get; set; }

    /// <summary>
    /// Whether the following triangles cover everything behind them. They are drawn without blending then, which saves most of
    /// the time on a machine without a display card.
    /// </summary>
    public abstract bool Opaque { get; set; }

    /// <summary>The light of the place that was drawn last. It falls on the figures that are drawn after the place.</summary>
    public PlaceLight Light { get; set; } = PlaceLight.Plain;

    internal GlyphCache Glyphs { get; } = new();

    /// <summary>Draws quads, each with four vertices: lower left, upper left, upper right, lower right.</summary>
    public abstract void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices);

    public abstract void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices);

    public void Fill(Rect screenRect, Color color)
    {
        var min = screenRect.Min;
        var max = screenRect.Max;
        var packed = color.Packed();
        Quads(texture: null, [Corner(min.X, min.Y), Corner(min.X, max.Y), Corner(max.X, max.Y), Corner(max.X, min.Y)]);

        Vertex Corner(float x, float y) => new(new Vector2(x, y), Vector2.Zero, packed);
    }

    /// <summary>
    /// Remembers what an area shows. Everything that is drawn between this call and <see cref="CoverWithKept"/> can then fade as
    /// a single picture.
    /// </summary>
    public abstract void KeepPicture(Rect screenRect);

    /// <summary>
    /// Fades what was drawn after <see cref="KeepPicture"/>, by covering it with the remembered picture.
    /// </summary>
    /// <param name="alpha">How much of what was drawn since then disappears, from 0 to 1.</param>
    public abstract void CoverWithKept(Rect screenRect, float alpha);

    /// <summary>Limits drawing to a screen rectangle, within the limits already pushed.</summary>
    public abstract void PushClip(Rect screenRect);

    public abstract void PopClip();
}
