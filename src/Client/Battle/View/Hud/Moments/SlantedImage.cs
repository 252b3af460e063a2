namespace Yorunami.Client;

/// <summary>Shows a part of an upright picture in a window whose left and right sides lean to the right.</summary>
public sealed class SlantedImage : Image
{
    // How much is left out at each edge, as a share of the picture's width. The picture has round corners there.
    private const float Trim = 0.03f;

    // Over this width the leaning sides become transparent. Otherwise they would look like stairs.
    private const float SmoothEdge = 1.5f;

    /// <summary>How much further to the right the window's sides are at the top than at the bottom.</summary>
    public float Slant { get; set; }

    /// <summary>How far below the picture's upper edge the shown part begins, as a share of the picture's width.</summary>
    public float Top { get; set; }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        if (Sprite is not { } sprite) return;

        // Local functions can't use the parameters, which are passed by reference.
        var painter = brush.Painter;
        var matrix = toScreen;

        var area = Transform.Rect;
        var colour = (brush.Tint * Color).Packed();
        var pixelsPerUnit = sprite.Region.Width * (1 - 2 * Trim) / area.Width;
        var origin = sprite.Region.Min + new Vector2(Trim, Trim + Top) * sprite.Region.Width;
        var left = area.X;
        var right = area.Max.X - Slant;
        const uint clear = 0;
        Strip(left, clear, left + SmoothEdge, colour);
        Strip(left + SmoothEdge, colour, right - SmoothEdge, colour);
        Strip(right - SmoothEdge, colour, right, clear);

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
