namespace Yorunami.Engine;

/// <summary>Rain before a stage: streaks that fall across the picture, the nearer ones longer and faster.</summary>
internal static class Shower
{
    private const int Drops = 110;

    /// <summary>
    /// How many times a second a drop crosses the picture, and how far the wind carries it, a share of its fall.
    /// </summary>
    private const float Speed = 1.5f, Slant = -0.22f;

    private const float Length = 0.09f, Thickness = 0.0034f, Strength = 0.7f;

    private static readonly Color Water = Color.FromRgb(0xEAF4FF);

    /// <param name="size">The picture's, in the units of <paramref name="toScreen"/>, with its lower left corner at 0.</param>
    public static void Draw(Painter painter, Vector2 size, in Matrix3x2 toScreen, Color tint)
    {
        Span<Vertex> corners = stackalloc Vertex[4 * Drops];
        var (head, tail) = ((Water * tint).WithAlpha(Strength * tint.A).Packed(), (Water * tint).WithAlpha(0).Packed());
        for (var i = 0; i < Drops; i++)
        {
            // Each fall begins elsewhere, or the eye would see the same shower again and again.
            var nearness = 0.45f + 0.55f * (i * 0.37f % 1);
            var falls = i * 0.618 + Clock.Time * Speed * nearness;
            var fallen = (float)(falls % 1) * (1 + Length);
            var from = (float)((i * 0.754 + Math.Floor(falls) * 0.382) % 1) * (1 - Slant);
            var streak = new Vector2(Slant, -1) * (Length * nearness * size.Y);
            var top = new Vector2(from * size.X, size.Y) + new Vector2(Slant, -1) * ((fallen - Length) * size.Y);
            var side = new Vector2(Thickness * nearness * size.Y, 0);
            corners[4 * i] = new(Vector2.Transform(top + streak - side, toScreen), default, head);
            corners[4 * i + 1] = new(Vector2.Transform(top - side, toScreen), default, tail);
            corners[4 * i + 2] = new(Vector2.Transform(top + side, toScreen), default, tail);
            corners[4 * i + 3] = new(Vector2.Transform(top + streak + side, toScreen), default, head);
        }
        painter.Quads(null, corners);
    }
}
