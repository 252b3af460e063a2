namespace Yorunami.Engine;

/// <summary>Two equal bones from a shoulder or hip to a wrist or ankle.</summary>
internal readonly record struct Limb(Vector2 Root, Vector2 Joint, Vector2 End, float Length)
{
    /// <summary>The share of a bone whose inner side is not tucked into the fold, however far the limb bends.</summary>
    private const float LeastShown = 0.2f;

    /// <param name="bend">−1 bends the joint to the other side than usual.</param>
    public static Limb Reach(Vector2 root, Vector2 end, RigLayout.Joint shape, float bend)
    {
        var distance = MathF.Max(1, Vector2.Distance(root, end));
        var along = (end - root) / distance;
        var bulge = MathF.Sqrt(MathF.Max(0, shape.Length * shape.Length - distance * distance)) / 2;
        return new Limb(root, (root + end) / 2 + new Vector2(-along.Y, along.X) * shape.Bow * bend * bulge, end, shape.Length);
    }

    /// <summary>
    /// Where cloth lies that is drawn so far beside the straight limb. On the outside of the bend it runs around a rounded corner.
    /// On the inside two straight edges meet, and what would lie over itself is tucked into the fold.
    /// </summary>
    /// <param name="hang">How much the cloth turns back to the vertical.</param>
    public Vector2 Beside(float share, float distance, float corner, float hang)
    {
        var (upper, lower) = (Across(Joint - Root), Across(End - Joint));
        if (hang == 0 && distance * Vector2.Dot(upper, End - Joint) > 0) return Inside(share, distance, upper, lower);
        var (centre, direction) = At(share, corner);
        return centre + Across(direction + new Vector2(0, 2 * hang * Math.Clamp(share, 0, 1))) * distance;
    }

    private static Vector2 Across(Vector2 direction) => Vector2.Normalize(new Vector2(direction.Y, -direction.X));

    private Vector2 Inside(float share, float distance, Vector2 upper, Vector2 lower)
    {
        var (end, along, across) = share < 0.5f ? (Root, Joint - Root, upper) : (End, Joint - End, lower);
        var (bone, tangent) = (along.Length(), Vector2.Distance(upper, lower) / Vector2.Distance(upper, -lower));
        var shown = Math.Max(LeastShown, 1 - MathF.Abs(distance) * tangent / bone);
        var way = Math.Min(1 - MathF.Abs(2 * share - 1), shown);
        var crease = MathF.CopySign(Math.Min(MathF.Abs(distance), (1 - LeastShown) * bone / tangent), distance);
        return end + along * way + across * float.Lerp(distance, crease, Math.Max(0, way / shown));
    }

    /// <summary>
    /// Point and direction at a share of the length; the corner is rounded over a share at each side of the joint.
    /// </summary>
    private (Vector2 Point, Vector2 Direction) At(float share, float corner)
    {
        var (upper, lower) = (Joint - Root, End - Joint);
        if (share <= 0.5f - corner) return (Root + upper * (share * 2), Vector2.Normalize(upper));
        if (share >= 0.5f + corner) return (Joint + lower * (share * 2 - 1), Vector2.Normalize(lower));

        var t = (share - 0.5f + corner) / (2 * corner);
        var point = Joint + 2 * corner * (lower * (t * t) - upper * ((1 - t) * (1 - t)));
        return (point, Vector2.Normalize(Vector2.Lerp(upper, lower, t)));
    }
}
