namespace Yorunami.Client;

/// <summary>
/// The hand that points at a control. The parent object is at the place of the fingertip, and is turned upside down if the hand
/// comes from above.
/// </summary>
public sealed class HandleEffect : Component
{
    private const float GapToControl = 22, TapDepth = 14;
    private const float Length = 136, HalfWidth = 56, FingerWidth = 12, LeastShareInSight = 0.8f;
    private const float DragDistance = 107, DragTiltDegrees = 24, DragStartInsideControl = 6;
    private const float TapSeconds = 0.35f, LiftSeconds = 0.6f, DragSeconds = 1;

    private Tween? tween;

    /// <summary>Whether the hand shows a drag, and not a tap.</summary>
    public bool io { get; private set; }

    /// <summary>The whole area that the hand covers while it moves, in canvas units from the middle of the screen.</summary>
    public Rect Reach { get; private set; }

    /// <param name="fromAbove">
    /// Whether the hand comes from above if there is room on both sides. If there is room on only one side, it comes from there.
    /// </param>
    /// <param name="offset">How far the hand is moved away from its usual place. This has no effect on a drag.</param>
    public void PointAt(Rect area, bool fromAbove, Vector2 offset)
    {
        if (io)
        {
            // The hand comes from above and pulls at the upper edge, where it covers neither words nor faces.
            var reach = Rect.Between(area.Min, area.Max + new Vector2(0, DragDistance + Length));
            PlaceHand(new Vector2(area.Centre.X, area.Max.Y - DragStartInsideControl), isTurned: true, reach);
            return;
        }

        // The area is measured from the middle of the screen.
        var roomBelow = Canvas.Size.Y / 2 + area.Min.Y;
        var roomAbove = Canvas.Size.Y / 2 - area.Max.Y;
        var neededRoom = GapToControl + Length * LeastShareInSight;
        var isTurned = roomBelow < neededRoom || (fromAbove && roomAbove > neededRoom);
        var usualTipY = isTurned ? area.Max.Y + GapToControl : area.Min.Y - GapToControl;
        var tip = new Vector2(TipX(area, area.Centre.X + offset.X), usualTipY + offset.Y);
        var lowerEnd = isTurned ? tip.Y : tip.Y - Length;
        PlaceHand(tip, isTurned, new Rect(tip.X - HalfWidth, lowerEnd, 2 * HalfWidth, Length));
    }

    /// <summary>Lets the hand tap, again and again.</summary>
    public void SetHandleEffect() => Move(TapDepth, TapSeconds, () => Move(0, LiftSeconds, SetHandleEffect));

    /// <summary>Lets the hand show a drag upwards, again and again, until it is hidden.</summary>
    public void SetSliderStyle()
    {
        io = true;
        tween?.Kill();
        Transform.AnchoredPosition = Vector2.Zero;
        Transform.LocalAngles = new Vector3(0, 0, DragTiltDegrees);

        // For a drag, PointAt turns the hand's parent upside down. So this moves the hand up on the screen.
        tween = Transform.TweenAnchoredY(-DragDistance, DragSeconds).Unscaled().Looped();
    }

    protected override void OnStarted()
    {
        if (!io) SetHandleEffect();
    }

    protected override void OnDisabled()
    {
        if (!io || IsGone) return;
        Transform.AnchoredPosition = Vector2.Zero;
        Transform.LocalAngles = Vector3.Zero;
        io = false;
        SetHandleEffect();
    }

    // Near the edge of the screen, the fingertip moves inwards, but still points at the control.
    private static float TipX(Rect area, float wish)
    {
        var half = Math.Max(area.Size.X / 2 - FingerWidth, 0);
        var room = Canvas.Size.X / 2 - HalfWidth;
        return Math.Clamp(Math.Clamp(wish, -room, room), area.Centre.X - half, area.Centre.X + half);
    }

    private void PlaceHand(Vector2 tip, bool isTurned, Rect reach)
    {
        Transform.Parent!.AnchoredPosition = tip;
        Transform.Parent.LocalAngles = new Vector3(0, 0, isTurned ? 180 : 0);
        Reach = reach;
    }

    private void Move(float y, float seconds, Action next)
    {
        tween?.Kill();
        tween = Transform.TweenAnchoredY(y, seconds).Eased(Ease.InOutSine).Unscaled().OnComplete(next);
    }
}
