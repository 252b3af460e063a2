namespace Yorunami.Engine;

/// <summary>Two equal bones from a shoulder or hip to a wrist or ankle.</summary>
internal readonly record struct Limb(Vector2 Root, Vector2 Joint, Vector2 End, float Length)
{
    /// <param name="bend">−1 bends the joint to the other side than usual.</param>
    public static Limb Reach(Vector2 root, Vector2 end, RigLayout.Joint shape, float bend)
    {
        var distance = MathF.Max(1, Vector2.Distance(root, end));
        var along = (end - root) / distance;
        var bulge = MathF.Sqrt(MathF.Max(0, shape.Length * shape.Length - distance * distance)) / 2;
        return new Limb(root, (root + end) / 2 + new Vector2(-along.Y, along.X) * shape.Bow * bend * bulge, end, shape.Length);
    }

    /// <summary>
    /// Point and direction at a share of the length; the corner is rounded over a share at each side of the joint.
    /// </summary>
    public (Vector2 Point, Vector2 Direction) At(float share, float corner)
    {
        var (upper, lower) = (Joint - Root, End - Joint);
        if (share <= 0.5f - corner) return (Root + upper * (share * 2), Vector2.Normalize(upper));
        if (share >= 0.5f + corner) return (Joint + lower * (share * 2 - 1), Vector2.Normalize(lower));

        var t = (share - 0.5f + corner) / (2 * corner);
        var point = Joint + 2 * corner * (lower * (t * t) - upper * ((1 - t) * (1 - t)));
        return (point, Vector2.Normalize(Vector2.Lerp(upper, lower, t)));
    }
}
