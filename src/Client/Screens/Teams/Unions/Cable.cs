namespace Yorunami.Client;

/// <summary>A guitar cable that is drawn from a member along the floor to a union slot.</summary>
public sealed class Cable : Graphic
{
    private const int BendSteps = 12;
    private const float PlugSeconds = 0.3f;
    private const float DescentWidth = 150, RiseWidth = 70, PlugLength = 8;
    private const float ShadowWidth = 11, RimWidth = 9, CoreWidth = 6;
    private const float HalfSoftEdge = 0.6f, ShortestPiece = 0.01f;

    private static readonly Vector2 ShadowDrop = new(0, -4);

    [Wired] public Image plug = null!, plugBand = null!;

    // First the points of the bend at the member, and then those of the bend at the slot.
    private readonly Vector2[] points = new Vector2[2 * (BendSteps + 1)];
    private float length;

    private float shownShare;
    private Tween? move;

    /// <summary>Both places are measured from the cable's own object.</summary>
    /// <param name="floor">The height at which the cable lies on the floor between its two bends.</param>
    public void PlugIn(Vector2 from, Vector2 to, float floor, Color color)
    {
        // Between these two points the cable lies on the floor. If the slot is near, there is less room for the descent.
        var floorEnd = new Vector2(to.X - RiseWidth, floor);
        var floorStart = new Vector2(Math.Min(from.X + DescentWidth, floorEnd.X), floor);

        // The cable hangs almost straight down from the member, dips a little below the floor line, and ends flat on the floor.
        var descent = floorStart.X - from.X;
        var belowMember = new Vector2(from.X + 6, floor - descent / 10);
        var beforeFloorStart = new Vector2(from.X + descent / 2, floor);
        Bend(points.AsSpan(..(BendSteps + 1)), from, belowMember, beforeFloorStart, floorStart);

        // After the floor, the cable rises in the shape of an S, and comes to the plug from the left.
        var afterFloorEnd = new Vector2(to.X - 22, floor);
        var beforePlug = new Vector2(to.X - 44, to.Y);
        var plugStart = new Vector2(to.X - PlugLength, to.Y);
        Bend(points.AsSpan((BendSteps + 1)..), floorEnd, afterFloorEnd, beforePlug, plugStart);
        length = points.Zip(points.Skip(1), Vector2.Distance).Sum();
        Color = plugBand.Color = color;
        ShowShare(0);
        move = Tween.Number(this, 0, 1, PlugSeconds, ShowShare);
    }

    public void PullOut()
    {
        move?.Kill();
        move = Tween.Number(this, shownShare, 0, PlugSeconds, ShowShare).OnComplete(Owner.Destroy);
    }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        Stroke(brush, Matrix3x2.CreateTranslation(ShadowDrop) * toScreen, ShadowWidth, Palette.Dim.WithAlpha(0.8f));
        Stroke(brush, toScreen, RimWidth, Palette.White);
        Stroke(brush, toScreen, CoreWidth, Color);
    }

    // Fills the bend with the points of a Bézier curve from a to d. The curve leaves a towards b, and reaches d from c.
    private static void Bend(Span<Vector2> bend, Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        for (var step = 0; step < bend.Length; step++)
        {
            var t = (float)step / BendSteps;
            var u = 1 - t;
            bend[step] = u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
        }
    }

    private void ShowShare(float share)
    {
        shownShare = share;
        Span<Vector2> laid = stackalloc Vector2[points.Length];
        var count = CopyShownPoints(laid);
        plug.Transform.LocalPosition = new Vector3(laid[count - 1], 0);

        // While the cable moves, the plug points along the cable's last piece. In the slot, it points straight to the right.
        var heading = laid[count - 1] - laid[Math.Max(count - 2, 0)];
        var angle = share < 1 ? float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X)) : 0;
        plug.Transform.LocalAngles = new Vector3(0, 0, angle);
    }

    private int CopyShownPoints(Span<Vector2> laid)
    {
        var count = 1;
        var remaining = shownShare * length;
        laid[0] = points[0];
        for (var index = 1; index < points.Length && remaining > ShortestPiece; index++)
        {
            var step = Vector2.Distance(points[index - 1], points[index]);
            if (step > ShortestPiece)
                laid[count++] = Vector2.Lerp(points[index - 1], points[index], Math.Min(remaining / step, 1));

            remaining -= step;
        }

        return count;
    }

    // Draws the cable as three bands side by side. The outer two fade out, which smooths the edges. A rib is the four edges of
    // the bands at one point of the cable.
    private void Stroke(in Brush brush, in Matrix3x2 toScreen, float width, Color color)
    {
        Span<Vector2> laid = stackalloc Vector2[points.Length];
        var count = CopyShownPoints(laid);
        if (count < 2) return;

        var solid = (color * brush.Tint).Packed();
        var clear = (color * brush.Tint).WithAlpha(0).Packed();
        var inner = width / 2 - HalfSoftEdge;
        var outer = width / 2 + HalfSoftEdge;
        ReadOnlySpan<float> across = [-outer, -inner, inner, outer];
        Span<Vertex> rib = stackalloc Vertex[4], last = stackalloc Vertex[4];
        for (var index = 0; index < count; index++)
        {
            var along = Vector2.Normalize(laid[Math.Min(index + 1, count - 1)] - laid[Math.Max(index - 1, 0)]);
            for (var edge = 0; edge < rib.Length; edge++)
            {
                var point = laid[index] + new Vector2(-along.Y, along.X) * across[edge];
                rib[edge] = new Vertex(Vector2.Transform(point, toScreen), Vector2.Zero, edge is 0 or 3 ? clear : solid);
            }

            if (index > 0)
            {
                for (var band = 0; band < 3; band++)
                    brush.Painter.Quads(null, [last[band], last[band + 1], rib[band + 1], rib[band]]);
            }

            rib.CopyTo(last);
        }
    }
}
