namespace Yorunami.Engine;

/// <summary>Draws quads in the space of a <see cref="MeshGraphic"/>, in which y points up.</summary>
public readonly struct MeshPen(Painter painter, Matrix3x2 toScreen, Color tint)
{
    /// <summary>Without a sprite, the quads have a plain colour.</summary>
    public Sprite? Sprite { get; init; }

    /// <summary>Whether the quads brighten what lies behind them instead of covering it.</summary>
    public bool Additive { get; init; }

    /// <param name="share">The corner's place in the sprite, as shares from its upper left.</param>
    public Vertex Corner(Vector2 place, Color color, Vector2 share = default)
    {
        var uv = Sprite is { Texture: var sheet, Region: var region }
            ? (region.Min + region.Size * share) / new Vector2(sheet.Width, sheet.Height)
            : default;
        return new Vertex(Vector2.Transform(place, toScreen), uv, (color * tint).Packed(Additive));
    }

    /// <summary>
    /// Draws a quad from its corners, in their order around the quad. If the last two corners are the same, it is a triangle.
    /// </summary>
    public void Quad(Vertex first, Vertex second, Vertex third, Vertex fourth)
    {
        var texture = Sprite?.Texture;
        if (texture is { IsGone: true }) return;
        painter.Quads(texture, [first, second, third, fourth]);
    }

    /// <param name="top">Where in the sprite the box begins, as a share of the sprite's height from its top.</param>
    public void Box(Rect box, Color upper, Color lower, float top = 0, float foot = 1) => Quad(
        Corner(box.Min, lower, new(0, foot)), Corner(new(box.X, box.Max.Y), upper, new(0, top)),
        Corner(box.Max, upper, new(1, top)), Corner(new(box.Max.X, box.Y), lower, new(1, foot)));

    /// <summary>
    /// Draws a piece of a band, such as a ribbon. The sprite's middle column of pixels is stretched along the whole band.
    /// </summary>
    public void Band(BandEnd from, BandEnd to) => Quad(
        Corner(from.Middle - from.Reach, from.Color, new(0.5f, 1)), Corner(from.Middle + from.Reach, from.Color, new(0.5f, 0)),
        Corner(to.Middle + to.Reach, to.Color, new(0.5f, 0)), Corner(to.Middle - to.Reach, to.Color, new(0.5f, 1)));
}
