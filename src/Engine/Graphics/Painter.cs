namespace Yorunami.Engine;

/// <summary>Takes the frame's triangles in drawing order. No texture means plain white.</summary>
public abstract class Painter
{
    /// <summary>Window pixels for one screen unit.</summary>
    public abstract float PixelScale { get; }

    /// <summary>The material of all that follows; none is texture times colour.</summary>
    public abstract Material? Material { get; set; }

    /// <summary>Set while drawing what covers everything behind it: blending is the costly part without a display card.</summary>
    public abstract bool Opaque { get; set; }

    /// <summary>The light of the place that was drawn last. Figures before it stand in it.</summary>
    public PlaceLight Light { get; set; } = PlaceLight.Plain;

    internal GlyphCache Glyphs { get; } = new();

    /// <summary>Four vertices a quad: lower left, upper left, upper right, lower right.</summary>
    public abstract void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices);

    public abstract void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices);

    public void Fill(Rect screenRect, Color color)
    {
        var (min, max, packed) = (screenRect.Min, screenRect.Max, color.Packed());
        Quads(null, [Corner(min.X, min.Y), Corner(min.X, max.Y), Corner(max.X, max.Y), Corner(max.X, min.Y)]);

        Vertex Corner(float x, float y) => new(new Vector2(x, y), Vector2.Zero, packed);
    }

    /// <summary>Keeps what the area shows by now. What is drawn from here to <see cref="LayBack"/> fades as one picture.</summary>
    public virtual void Keep(Rect screenRect) { }

    /// <summary>Lays what was kept over the area again, as far as what has come since is to fade.</summary>
    public virtual void LayBack(Rect screenRect, float alpha) { }

    /// <summary>Limits drawing to a screen rectangle, within the limits already pushed.</summary>
    public abstract void PushClip(Rect screenRect);

    public abstract void PopClip();
}
