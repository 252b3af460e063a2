namespace Yorunami.Client;

/// <summary>A part of an upright picture, seen through a window whose sides lean to the right.</summary>
public sealed class SlantedImage : Image
{
    /// <summary>The share of the picture's edge that is left out, with its round corners.</summary>
    private const float Trim = 0.03f;

    public float Slant { get; set; }

    /// <summary>Where the part begins, as a share of the picture's width.</summary>
    public float Top { get; set; }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        if (Sprite is not { } sprite) return;
        var (area, colour, matrix) = (Transform.Rect, (brush.Tint * Color).Packed(), toScreen);
        var pixelsPerUnit = sprite.Region.Width * (1 - 2 * Trim) / area.Width;
        var origin = sprite.Region.Min + new Vector2(Trim, Trim + Top) * sprite.Region.Width;
        brush.Painter.Quads(sprite.Texture,
        [
            Corner(area.X, area.Y), Corner(area.X + Slant, area.Max.Y),
            Corner(area.Max.X, area.Max.Y), Corner(area.Max.X - Slant, area.Y),
        ]);

        Vertex Corner(float x, float y)
        {
            var pixel = origin + new Vector2(x - area.X, area.Max.Y - y) * pixelsPerUnit;
            var uv = pixel / new Vector2(sprite.Texture.Width, sprite.Texture.Height);
            return new Vertex(Vector2.Transform(new Vector2(x, y), matrix), uv, colour);
        }
    }
}
