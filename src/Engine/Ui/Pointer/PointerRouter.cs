namespace Yorunami.Engine;

/// <summary>Turns the touch into presses, clicks and drags on the objects under it.</summary>
internal sealed class PointerRouter(InputState input)
{
    private const float DragThreshold = 10;

    /// <summary>A hand that only clicks stays within it.</summary>
    private const float Tremor = 16;

    // Things move under a resting pointer too, but seldom: looking now and then is enough.
    private const int FramesBetweenHoverChecks = 6;

    private readonly PressRun run = new();
    private SceneObject? pressed, clickable, draggable, hovered;
    private bool isDragging, isPressing;
    private PointerEvent pointer;
    private Vector2 lastPress;

    public void Route()
    {
        var moved = pointer.Position != input.Position;
        var touch = input.Touch;
        pointer = new PointerEvent(input.Position, touch?.StartPosition ?? input.Position, touch?.Delta ?? default, input.Wheel);
        if (moved || Clock.FrameCount % FramesBetweenHoverChecks == 0) Hover();
        if (input.Wheel != 0) Turn();

        var phase = touch?.Phase;
        if (phase == TouchPhase.Began) Press();
        if (pointer.Delta != Vector2.Zero) Drag();
        if (phase == TouchPhase.Ended) Lift();
    }

    /// <summary>Who has aimed anew means what is there now.</summary>
    public void Follow(Vector2 hand)
    {
        if (Vector2.Distance(hand, lastPress) > Tremor * Canvas.ScreenScale) run.End();
    }

    public void ReleaseHidden()
    {
        if (clickable is { IsActive: false }) clickable = null;
        if (pressed is { IsActive: false } && !isPressing) CancelPress();
    }

    private SceneObject? Under<THandler>() => input.HasPointer ? Input.ReceiverAt<THandler>(pointer.Position) : null;

    private void Hover()
    {
        var now = isDragging ? null : Under<IHoverHandler>();
        if (ReferenceEquals(now, hovered)) return;

        // What has come up under a clicking hand takes no press yet, and doesn't look as if it did.
        if (!run.Admits(now)) now = null;
        Receivers.Send<IHoverHandler>(hovered, pointer, (handler, e) => handler.OnExit(e));
        hovered = now;
        Receivers.Send<IHoverHandler>(hovered, pointer, (handler, e) => handler.OnEnter(e));
    }

    // Like a new aim, it brings under the pointer what the hand wants there.
    private void Turn()
    {
        run.End();
        Receivers.Send<IWheelHandler>(Under<IWheelHandler>(), pointer, (handler, e) => handler.OnWheel(e));
    }

    private void Press()
    {
        var target = Input.GraphicAt(pointer.Position)?.Owner;
        lastPress = pointer.Position;
        pressed = Receivers.Nearest<IPressHandler>(target);
        clickable = Receivers.Nearest<IClickHandler>(target);
        draggable = Receivers.Nearest<IDragHandler>(target);
        if (!run.Take(clickable ?? pressed))
        {
            pressed = clickable = null;
            return;
        }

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
            if (!ReferenceEquals(draggable, pressed)) Release();
            Receivers.Send<IDragHandler>(draggable, pointer, (handler, e) => handler.OnDragBegin(e));
        }
        Receivers.Send<IDragHandler>(draggable, pointer, (handler, e) => handler.OnDrag(e));
    }

    private void Lift()
    {
        var clicked = ReferenceEquals(clickable, Under<IClickHandler>()) ? clickable : null;
        var dragged = isDragging ? draggable : null;
        (draggable, isDragging) = (null, false);
        CancelPress();
        if (clicked is { IsActive: true }) Receivers.Send<IClickHandler>(clicked, pointer, (handler, e) => handler.OnClick(e));
        Receivers.Send<IDragHandler>(dragged, pointer, (handler, e) => handler.OnDragEnd(e));
    }

    private void CancelPress()
    {
        clickable = null;
        Release();
    }

    private void Release()
    {
        var released = pressed;
        pressed = null;
        Receivers.Send<IPressHandler>(released, pointer, (handler, e) => handler.OnRelease(e));
    }
}
