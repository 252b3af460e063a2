namespace Yorunami.Engine;

/// <summary>
/// Draws rain in front of a stage: streaks that fall across the picture. Nearer streaks are longer and faster.
/// </summary>
internal static class Shower
{
    private const int Drops = 110;

    private const float FallsPerSecondOfNearest = 1.5f;

    // How far the wind carries a drop, as a share of its fall. Below 0 it blows to the left.
    private const float Slant = -0.22f;

    // The width of the range in which drops begin to fall, as a share of the picture's width. Some drops begin beyond the right
    // edge, and the wind blows them into the picture.
    private const float StartRange = 1.22f;

    private const float LengthOfNearest = 0.09f, HalfWidthOfNearest = 0.0034f;

    private const float HeadAlpha = 0.7f;

    private static readonly Color Water = Color.FromRgb(0xEAF4FF);

    /// <param name="toScreen">Converts points of the picture, measured from its lower left corner, to the screen.</param>
    public static void Draw(Painter painter, Vector2 size, in Matrix3x2 toScreen, Color tint)
    {
        Span<Vertex> corners = stackalloc Vertex[4 * Drops];
        var head = (Water * tint).WithAlpha(HeadAlpha * tint.A).Packed();
        var tail = (Water * tint).WithAlpha(0).Packed();
        for (var i = 0; i < Drops; i++)
        {
            // The fractions by which i is multiplied spread the drops evenly.
            var nearness = 0.45f + 0.55f * (i * 0.37f % 1);

            var fallsSoFar = i * 0.618 + Clock.Time * FallsPerSecondOfNearest * nearness;

            // How far the streak's top is below the picture's top, as a share of the picture's height. A fall begins with the
            // whole streak above the picture, and ends with the whole streak below it.
            var fallen = (float)(fallsSoFar % 1) * (1 + LengthOfNearest) - LengthOfNearest;

            // Each fall begins at another place, since the rain would otherwise visibly repeat itself.
            var placeInRange = (float)((i * 0.754 + Math.Floor(fallsSoFar) * 0.382) % 1);
            var from = placeInRange * StartRange;
            var streak = new Vector2(Slant, -1) * (LengthOfNearest * nearness * size.Y);
            var top = new Vector2(from * size.X, size.Y) + new Vector2(Slant, -1) * (fallen * size.Y);
            var side = new Vector2(HalfWidthOfNearest * nearness * size.Y, 0);
            corners[4 * i] = new(Vector2.Transform(top + streak - side, toScreen), default, head);
            corners[4 * i + 1] = new(Vector2.Transform(top - side, toScreen), default, tail);
            corners[4 * i + 2] = new(Vector2.Transform(top + side, toScreen), default, tail);
            corners[4 * i + 3] = new(Vector2.Transform(top + streak + side, toScreen), default, head);
        }
        painter.Quads(texture: null, corners);
    }
}
