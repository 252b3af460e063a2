namespace Yorunami.Engine;

/// <summary>A drawing's pixels: where they lie on its canvas and in their texture.</summary>
internal sealed record Cutout(Rect Bounds, Rect Uv, Coverage Coverage, bool IsRim = false)
{
    public Vector2 PointAt(float across, float down) => Bounds.Min + Bounds.Size * new Vector2(across, down);

    public Vector2 UvAt(float across, float down) => Uv.Min + Uv.Size * new Vector2(across, down);
}
