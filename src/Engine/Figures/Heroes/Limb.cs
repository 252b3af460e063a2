namespace Yorunami.Engine;

/// <summary>An arm or a leg: two bones of the same length, from shoulder or hip to wrist or ankle.</summary>
internal readonly record struct Limb(Vector2 Root, Vector2 Joint, Vector2 End, float Length)
{
    // How much of a bone's inner side always stays visible, as a share of the bone's length. The rest disappears in the fold when
    // the limb bends far.
    private const float LeastShown = 0.2f;

    // Vectors of length 1 at a right angle to the upper and to the lower bone. Both point to the same side of the limb.
    private readonly Vector2 besideUpper = Across(Joint - Root), besideLower = Across(End - Joint);

    private readonly float boneLength = Vector2.Distance(Root, Joint);

    /// <summary>
    /// Makes a limb between two points, and finds the place of its joint. If the points are further apart than the limb is long,
    /// the limb is stretched.
    /// </summary>
    /// <param name="bend">1 to bend the joint to its usual side, −1 to bend it to the other side.</param>
    public static Limb Reach(Vector2 root, Vector2 end, RigLayout.LimbShape shape, float bend)
    {
        var distance = MathF.Max(1, Vector2.Distance(root, end));
        var along = (end - root) / distance;

        // How far the joint is from the straight line between the two ends.
        var bulge = MathF.Sqrt(MathF.Max(0, shape.Length * shape.Length - distance * distance)) / 2;

        // The direction from this line to the joint. The joint's usual side is Bow, which is 1 or −1.
        var side = new Vector2(-along.Y, along.X) * shape.Bow * bend;
        return new Limb(root, (root + end) / 2 + side * bulge, end, shape.Length);
    }

    /// <summary>
    /// Moves a point of a sleeve or trouser leg along with the limb. On the outer side of the bend, the cloth runs round a
    /// rounded corner. On the inner side two straight edges meet, and the cloth that would overlap disappears in the fold.
    /// </summary>
    /// <param name="share">The point's place along the straight limb: 0 at its root, 1 at its end. Cloth can go beyond.</param>
    /// <param name="distance">The point's distance from the straight limb's middle line. The sign tells the side.</param>
    /// <param name="corner">The share of the limb that is rounded on each side of the joint.</param>
    /// <param name="hang">How much the cloth hangs down instead of following the limb. Hanging cloth has no fold.</param>
    public Vector2 Beside(float share, float distance, float corner, float hang)
    {
        if (hang == 0 && IsOnInnerSide(distance)) return Inside(share, distance);
        var (centre, across) = Around(share, corner);

        // Hanging cloth is spread from left to right rather than across the limb, most of all at the limb's end.
        if (hang > 0) across = Vector2.Normalize(across + new Vector2(2 * hang * Math.Clamp(share, 0, 1), 0));
        return centre + across * distance;
    }

    private static Vector2 Across(Vector2 direction) => Vector2.Normalize(new Vector2(direction.Y, -direction.X));

    private bool IsOnInnerSide(float distance)
    {
        // Above 0 if the lower bone turns to the side to which besideUpper points.
        var bend = Vector2.Dot(besideUpper, End - Joint);
        return distance * bend > 0;
    }

    private Vector2 Inside(float share, float distance)
    {
        // The bone on which the point lies, measured from the bone's outer end to the joint.
        var (outerEnd, along, across) = share < 0.5f ? (Root, Joint - Root, besideUpper) : (End, Joint - End, besideLower);

        // The tangent of half the angle by which the limb bends. It tells where the inner edges of the two bones meet.
        var tangent = Vector2.Distance(besideUpper, besideLower) / Vector2.Distance(besideUpper, -besideLower);

        // How much of the bone's inner side is visible at this distance from the middle, and how far the point is from the bone's
        // outer end. Both are shares of the bone's length.
        var shown = Math.Max(LeastShown, 1 - MathF.Abs(distance) * tangent / boneLength);
        var fromEnd = Math.Min(1 - MathF.Abs(2 * share - 1), shown);

        // Broad cloth is pressed together at the fold, and keeps its breadth at the bone's outer end.
        var broadestAtFold = (1 - LeastShown) * boneLength / tangent;
        var distanceAtFold = Math.Clamp(distance, -broadestAtFold, broadestAtFold);
        var nearnessToFold = Math.Max(0, fromEnd / shown);
        return outerEnd + along * fromEnd + across * float.Lerp(distance, distanceAtFold, nearnessToFold);
    }

    // The middle of the limb at a share of its length, and the vector of length 1 to its side there.
    private (Vector2 Centre, Vector2 Across) Around(float share, float corner)
    {
        var upper = Joint - Root;
        var lower = End - Joint;
        if (share <= 0.5f - corner) return (Root + upper * (share * 2), besideUpper);
        if (share >= 0.5f + corner) return (Joint + lower * (share * 2 - 1), besideLower);

        // At the joint, a Bézier curve leads from one bone to the other. The joint is its middle control point.
        var t = (share - 0.5f + corner) / (2 * corner);
        var centre = Joint + 2 * corner * (lower * (t * t) - upper * ((1 - t) * (1 - t)));
        return (centre, Across(Vector2.Lerp(upper, lower, t)));
    }
}
