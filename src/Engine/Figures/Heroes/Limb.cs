namespace Yorunami.Engine;

/// <summary>Two equal bones from a shoulder or hip to a wrist or ankle.</summary>
internal readonly record struct Limb(Vector2 Root, Vector2 Joint, Vector2 End, float Length)
{
    /// <summary>The share of a bone whose inner side is not tucked into the fold, however far the limb bends.</summary>
    private const float LeastShown = 0.2f;

    // Of length 1, to one side of each bone.
    private readonly Vector2 besideUpper = Across(Joint - Root), besideLower = Across(End - Joint);

    private readonly float bone = Vector2.Distance(Root, Joint);

    /// <summary>Above 0 the limb bends towards that side.</summary>
    private float Bend => Vector2.Dot(besideUpper, End - Joint);

    /// <param name="bend">−1 bends the joint to the other side than usual.</param>
    public static Limb Reach(Vector2 root, Vector2 end, RigLayout.Joint shape, float bend)
    {
        var distance = MathF.Max(1, Vector2.Distance(root, end));
        var along = (end - root) / distance;
        var bulge = MathF.Sqrt(MathF.Max(0, shape.Length * shape.Length - distance * distance)) / 2;
        return new Limb(root, (root + end) / 2 + new Vector2(-along.Y, along.X) * shape.Bow * bend * bulge, end, shape.Length);
    }

    /// <summary>
    /// Where cloth lies that is drawn so far beside the straight limb. On the outside of the bend it runs around a rounded
    /// corner. On the inside two straight edges meet, and what would lie over itself is tucked into the fold.
    /// </summary>
    /// <param name="corner">The share of the length that is rounded at each side of the joint.</param>
    /// <param name="hang">How much the cloth turns back to the vertical.</param>
    public Vector2 Beside(float share, float distance, float corner, float hang)
    {
        if (hang == 0 && distance * Bend > 0) return Inside(share, distance);
        var (centre, across) = Around(share, corner);
        if (hang > 0) across = Vector2.Normalize(across + new Vector2(2 * hang * Math.Clamp(share, 0, 1), 0));
        return centre + across * distance;
    }

    private static Vector2 Across(Vector2 direction) => Vector2.Normalize(new Vector2(direction.Y, -direction.X));

    private Vector2 Inside(float share, float distance)
    {
        var (end, along, across) = share < 0.5f ? (Root, Joint - Root, besideUpper) : (End, Joint - End, besideLower);
        var tangent = Vector2.Distance(besideUpper, besideLower) / Vector2.Distance(besideUpper, -besideLower);
        var shown = Math.Max(LeastShown, 1 - MathF.Abs(distance) * tangent / bone);
        var way = Math.Min(1 - MathF.Abs(2 * share - 1), shown);
        var crease = MathF.CopySign(Math.Min(MathF.Abs(distance), (1 - LeastShown) * bone / tangent), distance);
        return end + along * way + across * float.Lerp(distance, crease, Math.Max(0, way / shown));
    }

    private (Vector2 Centre, Vector2 Across) Around(float share, float corner)
    {
        var (upper, lower) = (Joint - Root, End - Joint);
        if (share <= 0.5f - corner) return (Root + upper * (share * 2), besideUpper);
        if (share >= 0.5f + corner) return (Joint + lower * (share * 2 - 1), besideLower);

        var t = (share - 0.5f + corner) / (2 * corner);
        return (Joint + 2 * corner * (lower * (t * t) - upper * ((1 - t) * (1 - t))), Across(Vector2.Lerp(upper, lower, t)));
    }
}
