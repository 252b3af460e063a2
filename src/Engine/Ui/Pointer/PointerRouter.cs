namespace Yorunami.Engine;

/// <summary>Turns the touch into presses, clicks and drags on the objects under it.</summary>
internal sealed class PointerRouter(InputState input)
{
    private const float CanvasUnitsBeforeDrag = 10;

    // How far the pointer may stray while the player only clicks, in canvas units.
    private const float Tremor = 16;

    // If an object comes up within this many seconds after a press, the press counts as the reason.
    private const double SecondsToFollow = 0.3;

    private const double SecondsListMovesAfterWheel = 0.5;

    private readonly Sight sight = new();

    // The topmost object under the pointer at the last look.
    private SceneObject? target;

    private SceneObject? pressed, clickable, draggable, hovered;
    private bool isDragging, isReportingPress;
    private PointerEvent pointer;

    // Once the pointer is far from here, the player has aimed anew.
    private Vector2 aimStart;

    // Whether the player was moving the pointer somewhere else when an object came up under the pointer by itself.
    private bool isPassing;

    private bool wasMoving;
    private double wheelTurnedAt = double.NegativeInfinity;
    private long pressedInFrame;

    // Whether something has come up over the object that is being pressed or dragged.
    private bool IsCovered
    {
        get
        {
            var held = draggable ?? pressed;
            if (held is null) return false;
            var top = Input.GraphicAt(pointer.PressPosition);
            return top is not null && top.RunningSinceFrame > pressedInFrame && !top.Owner.IsWithin(held);
        }
    }

    public void Route()
    {
        var lastPosition = pointer.Position;
        var touch = input.Touch;
        pointer = new PointerEvent(input.Position, touch?.StartPosition ?? input.Position, touch?.Delta ?? default, input.Wheel);
        var isPress = touch?.Phase == TouchPhase.Began;
        if (lastPosition != pointer.Position || isPress || sight.IsWatchDue)
        {
            Look(lastPosition, isPress);
            Hover();
        }

        if (input.Wheel != 0) TurnWheel();
        if (isPress) Press();
        if (pointer.Delta != Vector2.Zero && !IsCovered) Drag();
        if (touch?.Phase == TouchPhase.Ended) Lift();
    }

    /// <summary>Ends the press of an object that has just been hidden, without a click.</summary>
    public void ReleaseHidden()
    {
        if (clickable is { IsActive: false }) clickable = null;
        var isPressedHidden = pressed is { IsActive: false };
        if (!isPressedHidden || isReportingPress) return;
        clickable = null;
        Release(pointer);
    }

    // The object that a press on the target would reach: the nearest one that takes clicks or presses, or else the target itself.
    private static SceneObject? ReceiverOn(SceneObject? target) =>
        Receivers.Nearest<IClickHandler>(target) ?? Receivers.Nearest<IPressHandler>(target) ?? target;

    private SceneObject? TargetAt(Vector2 point) => input.HasPointer ? Input.GraphicAt(point)?.Owner : null;

    private SceneObject? Under<THandler>() => Receivers.Nearest<THandler>(TargetAt(pointer.Position));

    // Takes note of what is under the pointer, and of whether the player has moved the pointer onto it.
    private void Look(Vector2 lastPosition, bool isPress)
    {
        var isMoving = lastPosition != pointer.Position;
        var lastTarget = target;
        target = TargetAt(pointer.Position);
        var receiver = ReceiverOn(target);

        // If only the pointer or a list has moved, the object under the pointer was there before. After TurnTo, Watch doesn't
        // take it for new.
        var isListMoving = Clock.RealTime - wheelTurnedAt < SecondsListMovesAfterWheel;
        var wasThereBefore = isListMoving || HasMovedTo(receiver, lastPosition);
        if (wasThereBefore) sight.TurnTo(receiver);

        var isNew = sight.Watch(receiver);
        if (isNew)
        {
            aimStart = lastPosition;
            isPassing = isMoving && wasMoving && HasComeUpByItself(lastTarget);
        }

        wasMoving = isMoving;

        // The pointer has stopped. Its next movement is aimed at what the player sees now.
        if (isPassing && !isMoving && !isPress)
        {
            isPassing = false;
            aimStart = pointer.Position;
        }

        var isFarFromStart = Vector2.Distance(pointer.Position, aimStart) > Tremor * Canvas.ScreenScale;
        if (!isFarFromStart) return;

        if (isPassing)
        {
            // The target has come up in the way of the moving pointer. A press counts only once the player can have seen the
            // target.
            sight.NoteMovingPointer();
        }
        else
        {
            sight.Aim();
        }
    }

    // Whether the pointer has moved to this object from another one, and the object was there before.
    private bool HasMovedTo(SceneObject? receiver, Vector2 lastPosition)
    {
        if (lastPosition == pointer.Position) return false;

        var isOnSameObject = sight.IsStill(receiver);
        if (isOnSameObject) return false;

        // If the last object is still unchanged at its place, nothing new has come up on the screen.
        var objectAtLastPlace = ReceiverOn(TargetAt(lastPosition));
        return sight.IsStill(objectAtLastPlace);
    }

    // Whether the new object under the pointer has come up by itself. It hasn't if a press has brought it. It also hasn't if it
    // was there before, and the object that covered it has gone.
    private static bool HasComeUpByItself(SceneObject? lastTarget)
    {
        if (Input.SecondsSinceTouchOrKey <= SecondsToFollow) return false;

        // If there was nothing under the pointer, nothing can have covered the new object.
        var lastGraphic = lastTarget?.Get<Graphic>();
        if (lastGraphic is null) return true;

        // If the last object is still there, the new object has come up over it. If not, the last object had covered the new one.
        return lastGraphic is { IsRunning: true, Touchable: true };
    }

    private void Hover()
    {
        var now = isDragging ? null : Receivers.Nearest<IHoverHandler>(target);
        if (ReferenceEquals(now, hovered)) return;

        // An object isn't highlighted while a press on it wouldn't count yet.
        if (!sight.Admits()) now = null;
        Receivers.Send<IHoverHandler>(hovered, pointer, (handler, e) => handler.OnExit(e));
        hovered = now;
        Receivers.Send<IHoverHandler>(hovered, pointer, (handler, e) => handler.OnEnter(e));
    }

    private void TurnWheel()
    {
        // The player turns the wheel to bring something under the pointer. So a press counts at once, as after a movement.
        sight.Aim();
        wheelTurnedAt = Clock.RealTime;
        Receivers.Send<IWheelHandler>(Under<IWheelHandler>(), pointer, (handler, e) => handler.OnWheel(e));
    }

    private void Press()
    {
        // What comes up from now on was brought by the press, and no longer by the wheel.
        wheelTurnedAt = double.NegativeInfinity;
        pressedInFrame = Clock.FrameCount;
        clickable = Receivers.Nearest<IClickHandler>(target);

        // Even a press that doesn't count may become a drag.
        draggable = Receivers.Nearest<IDragHandler>(target);

        // A press that doesn't count never becomes a click. But on a control that merges double clicks it may become a long
        // press, if the player holds the second half of a double click. So such a control still hears of the press.
        var mayBeHeld = clickable?.Get<Control>() is { MergesDoubleClick: true };
        var counts = sight.TakePress();
        if (!counts) clickable = null;
        if (!counts && !mayBeHeld) return;

        aimStart = pointer.Position;
        pressed = Receivers.Nearest<IPressHandler>(target);
        UnfocusIfPressedOutside();

        // A handler may hide its object. The object's other handlers must still hear first that the press began, and then that it
        // ended. So ReleaseHidden waits until all of them have heard of the press.
        isReportingPress = true;
        Receivers.Send<IPressHandler>(pressed, pointer, (handler, e) => handler.OnPress(e));
        isReportingPress = false;
        ReleaseHidden();
    }

    private void UnfocusIfPressedOutside()
    {
        if (input.Focus is not { } focus) return;

        var isPressedInside = target is not null && target.IsWithin(focus.Owner);
        if (!isPressedInside) EngineLog.Guard(focus.Unfocus, focus);
    }

    private void Drag()
    {
        if (draggable is not { IsActive: true }) return;
        if (!isDragging)
        {
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < CanvasUnitsBeforeDrag * Canvas.ScreenScale) return;
            BeginDrag();
        }

        Receivers.Send<IDragHandler>(draggable, pointer, (handler, e) => handler.OnDrag(e));
    }

    // This ends the press or click of any other object. An object that takes both clicks and drags can still be clicked, if the
    // drag ends on it.
    private void BeginDrag()
    {
        isDragging = true;
        if (!ReferenceEquals(draggable, clickable)) clickable = null;
        if (!ReferenceEquals(draggable, pressed)) Release(pointer);
        Receivers.Send<IDragHandler>(draggable, pointer, (handler, e) => handler.OnDragBegin(e));
    }

    private void Lift()
    {
        // If something has come up over the dragged object, the drag ends at the place where it began. So it has no effect.
        var pointerAtEnd = IsCovered ? pointer with { Position = pointer.PressPosition } : pointer;
        var clicked = ReferenceEquals(clickable, Under<IClickHandler>()) ? clickable : null;
        var dragged = isDragging ? draggable : null;
        clickable = null;
        draggable = null;
        isDragging = false;
        Release(pointerAtEnd);
        if (clicked is { IsActive: true })
            Receivers.Send<IClickHandler>(clicked, pointerAtEnd, (handler, e) => handler.OnClick(e));
        Receivers.Send<IDragHandler>(dragged, pointerAtEnd, (handler, e) => handler.OnDragEnd(e));
    }

    private void Release(PointerEvent pointerAtEnd)
    {
        var released = pressed;
        pressed = null;
        Receivers.Send<IPressHandler>(released, pointerAtEnd, (handler, e) => handler.OnRelease(e));
    }
}
