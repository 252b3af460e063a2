namespace Yorunami.Client;

/// <summary>The pointing hand. Its parent stands where the finger's tip rests, and is turned when it comes from above.</summary>
public sealed class HandleEffect : Component
{
    private const float Gap = 22, Depth = 14, Length = 136, HalfWidth = 56, FingerWidth = 12;
    private const float DragWay = 107, DragTilt = 24, Rim = 6;
    private const float TapSeconds = 0.35f, LiftSeconds = 0.6f, DragSeconds = 1;

    private Tween? tween;

    /// <summary>It shows a drag instead of a tap.</summary>
    public bool io { get; private set; }

    /// <summary>All that the hand covers as it moves, in canvas units from the middle of the screen.</summary>
    public Rect Reach { get; private set; }

    public void PointAt(Rect area, bool fromAbove, Vector2 offset)
    {
        if (io)
        {
            // It comes from above and pulls at the upper rim, clear of the words and faces.
            var reach = Rect.Between(area.Min, area.Max + new Vector2(0, DragWay + Length));
            Rest(new Vector2(area.Centre.X, area.Max.Y - Rim), isTurned: true, reach);
            return;
        }

        var room = Canvas.Size.Y / 2 - Gap - Length * 0.8f;
        var isTurned = area.Min.Y < -room || (fromAbove && area.Max.Y < room);
        var x = TipWithin(area, area.Centre.X + offset.X);
        var y = (isTurned ? area.Max.Y + Gap : area.Min.Y - Gap) + offset.Y;
        Rest(new Vector2(x, y), isTurned, new Rect(x - HalfWidth, isTurned ? y : y - Length, 2 * HalfWidth, Length));
    }

    public void SetHandleEffect() => Move(Depth, TapSeconds, () => Move(0, LiftSeconds, SetHandleEffect));

    /// <summary>The hand pulls upwards, over and over, until it is hidden.</summary>
    public void SetSliderStyle()
    {
        io = true;
        tween?.Kill();
        (Transform.AnchoredPosition, Transform.LocalAngles) = (Vector2.Zero, new Vector3(0, 0, DragTilt));
        tween = Transform.TweenAnchoredY(-DragWay, DragSeconds).Unscaled().Looped();
    }

    protected override void OnStarted()
    {
        if (!io) SetHandleEffect();
    }

    protected override void OnDisabled()
    {
        if (!io || IsGone) return;
        (Transform.AnchoredPosition, Transform.LocalAngles, io) = (Vector2.Zero, Vector3.Zero, false);
        SetHandleEffect();
    }

    // At the rim of the screen the hand moves inwards, as far as it still points at the control.
    private static float TipWithin(Rect area, float wish)
    {
        var (half, room) = (Math.Max(area.Size.X / 2 - FingerWidth, 0), Canvas.Size.X / 2 - HalfWidth);
        return Math.Clamp(Math.Clamp(wish, -room, room), area.Centre.X - half, area.Centre.X + half);
    }

    private void Rest(Vector2 tip, bool isTurned, Rect reach) =>
        (Transform.Parent!.AnchoredPosition, Transform.Parent.LocalAngles, Reach) = (tip, new(0, 0, isTurned ? 180 : 0), reach);

    private void Move(float y, float seconds, Action next)
    {
        tween?.Kill();
        tween = Transform.TweenAnchoredY(y, seconds).Eased(Ease.InOutSine).Unscaled().OnComplete(next);
    }
}
