namespace Yorunami.Client;

/// <summary>A part of an upright picture, seen through a window whose sides lean to the right.</summary>
public sealed class SlantedImage : Image
{
    /// <summary>The share of the picture's edge that is left out, with its round corners.</summary>
    private const float Trim = 0.03f;

    /// <summary>How wide the leaning sides run out, where they would else show steps.</summary>
    private const float SmoothEdge = 1.5f;

    public float Slant { get; set; }

    /// <summary>Where the part begins, as a share of the picture's width.</summary>
    public float Top { get; set; }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        if (Sprite is not { } sprite) return;
        var (area, colour, matrix, painter) = (Transform.Rect, (brush.Tint * Color).Packed(), toScreen, brush.Painter);
        var pixelsPerUnit = sprite.Region.Width * (1 - 2 * Trim) / area.Width;
        var origin = sprite.Region.Min + new Vector2(Trim, Trim + Top) * sprite.Region.Width;
        var (left, right) = (area.X, area.Max.X - Slant);
        Strip(left, 0, left + SmoothEdge, colour);
        Strip(left + SmoothEdge, colour, right - SmoothEdge, colour);
        Strip(right - SmoothEdge, colour, right, 0);

        void Strip(float from, uint fromColour, float to, uint toColour) => painter.Quads(sprite.Texture,
        [
            Corner(from, area.Y, fromColour), Corner(from + Slant, area.Max.Y, fromColour),
            Corner(to + Slant, area.Max.Y, toColour), Corner(to, area.Y, toColour),
        ]);

        Vertex Corner(float x, float y, uint shade)
        {
            var pixel = origin + new Vector2(x - area.X, area.Max.Y - y) * pixelsPerUnit;
            var uv = pixel / new Vector2(sprite.Texture.Width, sprite.Texture.Height);
            return new Vertex(Vector2.Transform(new Vector2(x, y), matrix), uv, shade);
        }
    }
}
