namespace Yorunami.Engine;

/// <summary>Draws quads in the space of a <see cref="MeshGraphic"/>.</summary>
public readonly struct MeshPen(Painter painter, Matrix3x2 toScreen, Color tint)
{
    /// <summary>None draws plain colour.</summary>
    public Sprite? Sprite { get; init; }

    /// <summary>Adds light to what lies behind instead of covering it.</summary>
    public bool Additive { get; init; }

    /// <param name="share">Its place in the sprite, from 0 to 1 from the upper left.</param>
    public Vertex Corner(Vector2 place, Color color, Vector2 share = default)
    {
        var uv = Sprite is { Texture: var sheet, Region: var region }
            ? (region.Min + region.Size * share) / new Vector2(sheet.Width, sheet.Height)
            : default;
        return new Vertex(Vector2.Transform(place, toScreen), uv, (color * tint).Packed(Additive));
    }

    /// <summary>The corners in their order round the quad; the last one twice makes a triangle.</summary>
    public void Quad(Vertex first, Vertex second, Vertex third, Vertex fourth)
    {
        if (Sprite?.Texture is not { IsGone: true }) painter.Quads(Sprite?.Texture, [first, second, third, fourth]);
    }

    /// <param name="top">The share of the sprite's height at which the box begins; likewise <paramref name="foot"/>.</param>
    public void Box(Rect box, Color upper, Color lower, float top = 0, float foot = 1) => Quad(
        Corner(box.Min, lower, new(0, foot)), Corner(new(box.X, box.Max.Y), upper, new(0, top)),
        Corner(box.Max, upper, new(1, top)), Corner(new(box.Max.X, box.Y), lower, new(1, foot)));

    /// <summary>A piece of a band. The sprite's height lies across it, its top at the middle plus the reach.</summary>
    public void Band((Vector2 Middle, Vector2 Reach, Color Color) from, (Vector2 Middle, Vector2 Reach, Color Color) to) => Quad(
        Corner(from.Middle - from.Reach, from.Color, new(0.5f, 1)), Corner(from.Middle + from.Reach, from.Color, new(0.5f, 0)),
        Corner(to.Middle + to.Reach, to.Color, new(0.5f, 0)), Corner(to.Middle - to.Reach, to.Color, new(0.5f, 1)));
}
