namespace Yorunami.Engine;

/// <summary>Turns the touch into presses, clicks and drags on the objects under it.</summary>
internal sealed class PointerRouter(InputState input)
{
    private const float DragThreshold = 10;

    /// <summary>A hand that only clicks stays within it.</summary>
    private const float Tremor = 16;

    /// <summary>What a press brings up is there by then.</summary>
    private const double SecondsToFollow = 0.3;

    /// <summary>A list goes on for so long after a turn of the wheel.</summary>
    private const double SecondsToTurn = 0.5;

    private readonly Sight sight = new();
    private SceneObject? target, pressed, clickable, draggable, hovered;
    private bool isDragging, isPressing, wasMoving;
    private PointerEvent pointer;

    /// <summary>Where the hand was when the latest thing came up.</summary>
    private Vector2 resting;

    /// <summary>Something has come up by itself before a hand that was on its way elsewhere, and still is.</summary>
    private bool isPassing;

    private double turnedAt = double.NegativeInfinity;
    private long pressedInFrame;

    public void Route()
    {
        var (before, touch) = (pointer.Position, input.Touch);
        pointer = new PointerEvent(input.Position, touch?.StartPosition ?? input.Position, touch?.Delta ?? default, input.Wheel);
        var phase = touch?.Phase;
        if (before != pointer.Position || phase == TouchPhase.Began || sight.IsLookDue)
        {
            Look(before, isPress: phase == TouchPhase.Began);
            Hover();
        }

        if (input.Wheel != 0) Turn();
        if (phase == TouchPhase.Began) Press();
        if (pointer.Delta != Vector2.Zero && !IsCovered) Drag();
        if (phase == TouchPhase.Ended) Lift(IsCovered ? pointer with { Position = pointer.PressPosition } : pointer);
    }

    public void ReleaseHidden()
    {
        if (clickable is { IsActive: false }) clickable = null;
        if (pressed is not { IsActive: false } || isPressing) return;
        clickable = null;
        Release(pointer);
    }

    /// <summary>
    /// Something has come up over what the hand holds. Let go there, it has no effect, as if the hand had gone back.
    /// </summary>
    private bool IsCovered => (draggable ?? pressed) is { } held && Input.GraphicAt(pointer.PressPosition) is { } top
        && top.RunningSinceFrame > pressedInFrame && !top.Owner.IsWithin(held);

    private static SceneObject? ReceiverOn(SceneObject? target) =>
        Receivers.Nearest<IClickHandler>(target) ?? Receivers.Nearest<IPressHandler>(target) ?? target;

    private SceneObject? TargetAt(Vector2 point) => input.HasPointer ? Input.GraphicAt(point)?.Owner : null;

    private SceneObject? Under<THandler>() => Receivers.Nearest<THandler>(TargetAt(pointer.Position));

    /// <summary>Things come up under a resting hand. What a moving one reaches was there already.</summary>
    private void Look(Vector2 before, bool isPress)
    {
        var (wasThere, isMoving) = (target, before != pointer.Position);
        target = TargetAt(pointer.Position);
        var present = ReceiverOn(target);
        var isTurning = Clock.RealTime - turnedAt < SecondsToTurn;
        if (isTurning || (isMoving && !sight.IsStill(present) && sight.IsStill(ReceiverOn(TargetAt(before)))))
            sight.TurnTo(present);
        if (sight.Watch(present))
        {
            resting = before;
            isPassing = isMoving && wasMoving && Input.SecondsSincePress > SecondsToFollow
                && wasThere?.Get<Graphic>() is null or { IsRunning: true, Touchable: true };
        }

        wasMoving = isMoving;

        // A hand that was on its way has come to what lies here only when it has stopped and set out anew.
        if (isPassing && !isMoving && !isPress)
        {
            isPassing = false;
            resting = pointer.Position;
        }

        if (Vector2.Distance(pointer.Position, resting) <= Tremor * Canvas.ScreenScale) return;
        if (isPassing) sight.Reach();
        else sight.Aim();
    }

    private void Hover()
    {
        var now = isDragging ? null : Receivers.Nearest<IHoverHandler>(target);
        if (ReferenceEquals(now, hovered)) return;

        // What takes no press yet doesn't look as if it did.
        if (!sight.Admits()) now = null;
        Receivers.Send<IHoverHandler>(hovered, pointer, (handler, e) => handler.OnExit(e));
        hovered = now;
        Receivers.Send<IHoverHandler>(hovered, pointer, (handler, e) => handler.OnEnter(e));
    }

    // Like a new aim, it brings under the pointer what the hand wants there.
    private void Turn()
    {
        sight.Aim();
        turnedAt = Clock.RealTime;
        Receivers.Send<IWheelHandler>(Under<IWheelHandler>(), pointer, (handler, e) => handler.OnWheel(e));
    }

    private void Press()
    {
        (turnedAt, pressedInFrame) = (double.NegativeInfinity, Clock.FrameCount);
        draggable = Receivers.Nearest<IDragHandler>(target);
        var counts = sight.Take();
        clickable = Receivers.Nearest<IClickHandler>(target);
        if (!counts && clickable?.Get<Control>() is not { MergesDoubleClick: true })
        {
            clickable = null;
            return;
        }

        resting = pointer.Position;
        pressed = Receivers.Nearest<IPressHandler>(target);
        if (!counts) clickable = null;
        if (input.Focus is { } focus && target?.IsWithin(focus.Owner) != true) EngineLog.Guard(focus.Unfocus, focus);

        // Should a handler hide its object, the others must still hear of the press before its end.
        isPressing = true;
        Receivers.Send<IPressHandler>(pressed, pointer, (handler, e) => handler.OnPress(e));
        isPressing = false;
        ReleaseHidden();
    }

    private void Drag()
    {
        if (draggable is not { IsActive: true }) return;
        if (!isDragging)
        {
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold * Canvas.ScreenScale) return;
            isDragging = true;
            if (!ReferenceEquals(draggable, clickable)) clickable = null;
            if (!ReferenceEquals(draggable, pressed)) Release(pointer);
            Receivers.Send<IDragHandler>(draggable, pointer, (handler, e) => handler.OnDragBegin(e));
        }
        Receivers.Send<IDragHandler>(draggable, pointer, (handler, e) => handler.OnDrag(e));
    }

    private void Lift(PointerEvent hand)
    {
        var clicked = ReferenceEquals(clickable, Under<IClickHandler>()) ? clickable : null;
        var dragged = isDragging ? draggable : null;
        (clickable, draggable, isDragging) = (null, null, false);
        Release(hand);
        if (clicked is { IsActive: true }) Receivers.Send<IClickHandler>(clicked, hand, (handler, e) => handler.OnClick(e));
        Receivers.Send<IDragHandler>(dragged, hand, (handler, e) => handler.OnDragEnd(e));
    }

    private void Release(PointerEvent hand)
    {
        var released = pressed;
        pressed = null;
        Receivers.Send<IPressHandler>(released, hand, (handler, e) => handler.OnRelease(e));
    }
}
