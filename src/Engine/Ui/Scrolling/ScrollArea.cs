namespace Yorunami.Engine;

/// <summary>
/// Lets the player move content that is larger than its viewport: by dragging, with the wheel or with scroll bars.
/// </summary>
public class ScrollArea : Component, IDragHandler, IWheelHandler
{
    // After a drag, the content stops as soon as it is slower than this, in canvas units per second.
    private const float RestSpeed = 1;

    // Content that springs back to its end stops there as soon as it is this near, in canvas units.
    private const float RestDistance = 0.1f;

    private const float SmallestHandleShare = 0.08f;

    // How far the content follows a drag beyond its end at first, as a share of the drag.
    private const float RubberStiffness = 0.55f;

    // How quickly the measured speed follows the drag, and the content follows the wheel. With a rate of 20 this takes about a
    // twentieth of a second.
    private const float MeasuringRate = 20, WheelRate = 18;

    // Sizes are rounded, so content that is larger than the viewport by less than this still fits.
    private const float LeastExcess = 0.01f;

    private const float LargestRoundingError = 0.001f;

    private Vector2 pointerAtDragStart, positionAtDragStart, lastPosition, remainingWheelShift;
    private (Rect Content, Vector2 ViewSize) reported;
    private bool isDragging;

    /// <summary>
    /// Raised with <see cref="Value"/> in every frame in which the content has moved or changed its size, whatever the reason.
    /// </summary>
    public Signal<Vector2> Changed { get; } = new();

    public Transform? Content { get; set; }

    /// <summary>
    /// The rectangle in which the content is seen; null for the rectangle of this component's object. To hide the rest of the
    /// content, the viewport's object needs a mask.
    /// </summary>
    public Transform? Viewport { get; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>About how many seconds the content takes to spring back to its end; with 0 it does so at once.</summary>
    public float SpringSeconds { get; set; } = 0.1f;

    public bool Inertia { get; set; } = true;

    /// <summary>The share of its speed that the content still has a second after the drag.</summary>
    public float SpeedKeptPerSecond { get; set; } = 0.135f;

    /// <summary>How far one notch of the wheel moves the content, in canvas units; 0 switches the wheel off.</summary>
    public float WheelStep { get; set; } = 80;

    public ScrollBar? HorizontalBar { get; set => Rewire(ref field, value, OnHorizontalBar); }
    public ScrollBar? VerticalBar { get; set => Rewire(ref field, value, OnVerticalBar); }

    /// <summary>Whether a scroll bar is hidden while the content fits into the viewport.</summary>
    public bool HidesIdleBars { get; set; } = true;

    public Vector2 Velocity { get; private set; }

    /// <summary>
    /// Which part of the content is seen, from (0, 0) at its lower left to (1, 1) at its upper right. While the content is pulled
    /// beyond its end, the value is below 0 or above 1.
    /// </summary>
    public Vector2 Value => new(ValueAlong(Axis.Horizontal), ValueAlong(Axis.Vertical));

    private Transform View => Viewport ?? Transform;
    private bool HasSpring => Movement == ScrollMovement.Elastic && SpringSeconds > 0;
    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);
    private Vector2 Position { get => Content!.AnchoredPosition; set => Content!.AnchoredPosition = value; }

    // The content's rectangle in the viewport's space. If the content is smaller than the viewport, the rectangle is enlarged to
    // the viewport's size, around the content's pivot.
    private Rect Bounds
    {
        get
        {
            var bounds = Content!.Rect.Through(ToView(Content));
            var missing = Vector2.Max(View.Size - bounds.Size, Vector2.Zero);
            return Rect.Between(bounds.Min - missing * Content.Pivot, bounds.Max + missing * (Vector2.One - Content.Pivot));
        }
    }

    /// <summary>The rectangle that the viewport shows, in the space of the content or of a part of it.</summary>
    public Rect SeenPartOf(Transform part) => Matrix3x2.Invert(ToView(part), out var back) ? View.Rect.Through(back) : default;

    public void ScrollToTop() => ScrollTo(Axis.Vertical, 1);

    public void ScrollToBottom() => ScrollTo(Axis.Vertical, 0);

    public void ScrollTo(Axis axis, float value)
    {
        if (Content == null) return;
        Content.Owner.LayoutNow();
        StopMovement();
        var i = (int)axis;
        var bounds = Bounds;
        var wantedMin = View.Rect.Min[i] - value * (bounds.Size[i] - View.Size[i]);
        Position = Position.WithElement(i, Position[i] + wantedMin - bounds.Min[i]);
    }

    public void StopMovement() => Velocity = remainingWheelShift = Vector2.Zero;

    public virtual void OnDragBegin(PointerEvent pointer)
    {
        if (Content == null) return;
        StopMovement();
        isDragging = true;

        // A drag begins only when the pointer has moved a little. So the drag counts from the pointer's last place, and not from
        // the press. Otherwise the content would jump.
        pointerAtDragStart = View.ScreenToLocal(pointer.Position - pointer.Delta);
        positionAtDragStart = lastPosition = Position;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!isDragging || Content == null) return;
        var wantedPosition = positionAtDragStart + View.ScreenToLocal(pointer.Position) - pointerAtDragStart;
        var shift = (wantedPosition - Position) * Axes;
        var excess = -CorrectionAfter(shift);
        var stretch = Movement == ScrollMovement.Elastic ? Rubber(excess) : Vector2.Zero;
        Position += shift - excess + stretch;
    }

    public virtual void OnDragEnd(PointerEvent pointer) => isDragging = false;

    public virtual void OnWheel(PointerEvent pointer)
    {
        if (Content == null || isDragging) return;

        // A notch up shows what lies above, so the content moves down. In an area that only scrolls sideways, a notch up shows
        // what lies to the left, so the content moves right.
        var forNotchUp = WheelStep * (Vertical ? -Vector2.UnitY : Vector2.UnitX);
        var shift = remainingWheelShift + pointer.Wheel * forNotchUp * Axes;
        Velocity = Vector2.Zero;
        remainingWheelShift = shift + CorrectionAfter(shift);
    }

    protected override void OnEnabled() => Host.Service<ScrollRunner>().Add(this);

    protected override void OnDisabled()
    {
        Host.Service<ScrollRunner>().Remove(this);
        isDragging = false;
        StopMovement();
    }

    internal void Step(float seconds)
    {
        if (Content == null) return;
        if (seconds > 0)
        {
            if (isDragging) MeasureSpeed(seconds);
            else Coast(seconds);
        }

        lastPosition = Position;
        Report();
    }

    private Matrix3x2 ToView(Transform part)
    {
        var toView = Matrix3x2.Identity;
        for (var each = part; each is not null && each != View; each = each.Parent)
        {
            toView *= Matrix3x2.CreateScale(each.LocalScale.AsVector2())
                * Matrix3x2.CreateTranslation(each.LocalPosition.AsVector2());
        }

        return toView;
    }

    private void MeasureSpeed(float seconds)
    {
        var speed = (Position - lastPosition) / seconds;
        Velocity = Inertia ? Vector2.Lerp(Velocity, speed, Math.Min(seconds * MeasuringRate, 1)) : Vector2.Zero;
    }

    private void Coast(float seconds)
    {
        // After a turn of the wheel, the content moves in each frame by a share of the remaining distance. So it starts quickly
        // and ends softly. The last unit is covered at once.
        var share = remainingWheelShift.Length() < 1 ? 1 : Math.Min(seconds * WheelRate, 1);
        var wheelShift = remainingWheelShift * share;
        remainingWheelShift -= wheelShift;
        var correction = CorrectionAfter(Vector2.Zero);
        var coastX = CoastAlong(Axis.Horizontal, correction.X, seconds);
        var coastY = CoastAlong(Axis.Vertical, correction.Y, seconds);
        var shift = wheelShift + new Vector2(coastX, coastY);
        if (!HasSpring)
        {
            var correctionAtEnd = CorrectionAfter(shift);
            shift += correctionAtEnd;
            if (correctionAtEnd.X != 0) Velocity = Velocity with { X = 0 };
            if (correctionAtEnd.Y != 0) Velocity = Velocity with { Y = 0 };
        }
        Position += shift;
    }

    // Brings the speed along one axis up to date, and returns how far the content moves along this axis in this frame. Beyond its
    // end, the content is pulled back by a spring. Elsewhere the content slows down.
    private float CoastAlong(Axis axis, float correction, float seconds)
    {
        var speed = Velocity[(int)axis];
        float shift;
        if (correction != 0 && HasSpring)
        {
            // This is the formula of a critically damped spring, which comes to rest without swinging. The new speed is the
            // derivative of the new distance.
            var rate = 2 / SpringSeconds;
            var distance = -correction;
            var gain = (speed + rate * distance) * seconds;
            var decay = MathF.Exp(-rate * seconds);
            var newDistance = (distance + gain) * decay;
            shift = newDistance - distance;
            speed = (speed - rate * gain) * decay;
            if (Math.Abs(correction - shift) < RestDistance)
            {
                shift = correction;
                speed = 0;
            }
        }
        else
        {
            speed = Inertia && Math.Abs(speed) >= RestSpeed ? speed * MathF.Pow(SpeedKeptPerSecond, seconds) : 0;
            shift = speed * seconds;
        }
        Velocity = Velocity.WithElement((int)axis, speed);
        return shift;
    }

    // How far the content would have to move back to its end after a shift; 0 if it isn't beyond its end then.
    private Vector2 CorrectionAfter(Vector2 shift)
    {
        if (Movement == ScrollMovement.Free) return Vector2.Zero;

        var bounds = Bounds;
        var view = View.Rect;

        // If there is a gap at the left or at the foot of the viewport, the content has to move left or down. This is negative.
        var leftAndDown = Vector2.Min(view.Min - bounds.Min - shift, Vector2.Zero);

        // If there is a gap at the right or at the top, the content has to move right or up. This is positive.
        var rightAndUp = Vector2.Max(view.Max - bounds.Max - shift, Vector2.Zero);
        var correction = leftAndDown + rightAndUp;
        return Axes * new Vector2(WithoutRounding(correction.X), WithoutRounding(correction.Y));

        static float WithoutRounding(float distance) => Math.Abs(distance) > LargestRoundingError ? distance : 0;
    }

    // How far the content follows a drag beyond its end. The further the drag goes, the less the content follows. It never gets
    // as far as the size of the viewport.
    private Vector2 Rubber(Vector2 pull) =>
        pull * RubberStiffness / (Vector2.One + Vector2.Abs(pull) * RubberStiffness / Vector2.Max(View.Size, Vector2.One));

    private float ValueAlong(Axis axis)
    {
        // Content that fits counts as being at its start: at the left, which is 0, or at the top, which is 1.
        var start = axis == Axis.Horizontal ? 0f : 1f;
        if (Content == null) return start;
        var i = (int)axis;
        var bounds = Bounds;
        var hidden = bounds.Size[i] - View.Size[i];
        return hidden > LeastExcess ? (View.Rect.Min[i] - bounds.Min[i]) / hidden : start;
    }

    private void Report()
    {
        var now = (Bounds, View.Size);
        if (now == reported) return;
        reported = now;
        ShowOn(HorizontalBar, Axis.Horizontal);
        ShowOn(VerticalBar, Axis.Vertical);
        Changed.Invoke(Value);
    }

    private void ShowOn(ScrollBar? bar, Axis axis)
    {
        if (bar == null) return;

        var i = (int)axis;
        var content = reported.Content.Size[i];
        var view = View.Size[i];
        if (HidesIdleBars) bar.Owner.SetActive(content > view + LeastExcess);

        // The handle shrinks while the content is pulled beyond its end.
        var seen = view - Math.Abs(CorrectionAfter(Vector2.Zero)[i]);
        bar.Size = Math.Max(seen / Math.Max(content, 1), SmallestHandleShare);

        // The content follows every reported change of a bar, so this one isn't reported.
        bar.SetSilently(ValueAlong(axis));
    }

    private static void Rewire(ref ScrollBar? held, ScrollBar? bar, Action<float> listener)
    {
        held?.Changed.Remove(listener);
        held = bar;
        held?.Changed.Add(listener);
    }

    private void OnHorizontalBar(float value) => ScrollTo(Axis.Horizontal, value);

    private void OnVerticalBar(float value) => ScrollTo(Axis.Vertical, value);
}
