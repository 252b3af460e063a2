namespace Yorunami.Engine;

/// <summary>
/// Collects the player's input between two frames. At the beginning of the next frame, the collected input becomes the state that
/// holds for that frame.
/// </summary>
internal sealed class InputState : HostService
{
    private readonly Queue<(PointerAction Action, Vector2 Point)> pointerActions = new();
    private readonly PointerRouter router;
    private List<Keystroke> fedStrokes = [];

    // Sets of keys, with a bit for each key. Muted keys are held down, but count as not held.
    private int fedKeys, heldKeys, newKeys, mutedKeys;
    private float fedWheel;
    private bool fedRightButton;
    private IKeyboardFocus? focusAtFrameStart;

    public InputState()
    {
        router = new PointerRouter(this);
        RunIn(FramePhase.Input, BeginFrame);
        RunIn(FramePhase.UiEvents, router.Route);
        RunIn(FramePhase.UiEvents, RouteKeys);
        Host.ObjectDeactivated += router.ReleaseHidden;
    }

    public Touch? Touch { get; private set; }
    public Vector2 Position { get; private set; }

    /// <summary>Whether the pointer is in the window, and the window has the focus.</summary>
    public bool HasPointer { get; private set; }
    public float Wheel { get; private set; }

    /// <summary>The real time at which a touch last began or ended, or a key went down.</summary>
    public double PressedAt { get; private set; } = double.NegativeInfinity;

    public bool IsRightButtonHeld { get; private set; }

    public IKeyboardFocus? Focus { get; set; }

    private List<Keystroke> Strokes { get; set; } = [];

    public bool IsHeld(Key key) => (heldKeys & Bit(key)) != 0;

    public bool WentDown(Key key) => (newKeys & Bit(key)) != 0;

    public bool WasTyped(char letter)
    {
        foreach (var stroke in Strokes)
            if (stroke.Text.Contains(letter)) return true;
        return false;
    }

    public void Enqueue(PointerAction action, Vector2 point = default) => pointerActions.Enqueue((action, point));

    public void AddWheel(float notches) => fedWheel += notches;

    public void HoldRightButton(bool isHeld) => fedRightButton = isHeld;

    public void PressKey(Key key)
    {
        fedKeys |= Bit(key);
        var shift = (fedKeys & Bit(Key.Shift)) != 0;
        var control = (fedKeys & Bit(Key.Control)) != 0;
        fedStrokes.Add(new Keystroke(key, Text: "", shift, control));
    }

    public void ReleaseKey(Key key) => fedKeys &= ~Bit(key);

    public void Add(Keystroke stroke) => fedStrokes.Add(stroke);

    private static int Bit(Key key) => 1 << (int)key;

    private void BeginFrame()
    {
        Wheel = fedWheel;
        fedWheel = 0;
        IsRightButtonHeld = fedRightButton;
        TakeKeys();
        TakePointer();
        if (newKeys != 0 || Touch is { Phase: TouchPhase.Began or TouchPhase.Ended }) PressedAt = Clock.RealTime;
    }

    private void TakeKeys()
    {
        focusAtFrameStart = Focus;
        (Strokes, fedStrokes) = (fedStrokes, Strokes);
        fedStrokes.Clear();

        // A key that went down and up again since the last frame counts as held for this frame.
        var held = fedKeys;
        foreach (var stroke in Strokes)
            if (stroke.Key is { } key) held |= Bit(key);

        // While a field is edited, Escape and Enter only end the editing, and must not also close or confirm the screen. So the
        // two keys are muted until they are released.
        if (Focus is not null) mutedKeys |= Bit(Key.Escape) | Bit(Key.Enter);
        mutedKeys &= held;
        held &= ~mutedKeys;
        newKeys = held & ~heldKeys;
        heldKeys = held;
    }

    // A frame takes at most one press or release. So even the shortest tap begins in one frame and ends in a later one.
    private void TakePointer()
    {
        var before = Position;
        var wasDown = Touch is { Phase: not TouchPhase.Ended };
        var isDown = wasDown;
        while (isDown == wasDown && pointerActions.TryDequeue(out var next))
        {
            HasPointer = next.Action != PointerAction.Lose;

            // Losing the pointer ends a touch as a release does.
            if (next.Action == PointerAction.Move) Position = next.Point;
            else isDown = next.Action == PointerAction.Press;
        }

        if (wasDown)
        {
            var phase = TouchPhase.Ended;
            if (isDown) phase = Position == before ? TouchPhase.Stationary : TouchPhase.Moved;
            Touch = Touch!.Value with { Phase = phase, Position = Position, Delta = Position - before };
        }
        else if (isDown)
        {
            var isOnUi = Input.GraphicAt(Position) != null;
            Touch = new Touch(TouchPhase.Began, Position, Delta: Vector2.Zero, StartPosition: Position, isOnUi);
        }
        else
        {
            Touch = null;
        }
    }

    private void RouteKeys()
    {
        // Enter may have closed a dialog in this frame, and the dialog may have given the focus to a field. The same Enter must
        // not also confirm that field.
        var hasNewFocus = Focus != focusAtFrameStart;
        foreach (var stroke in Strokes)
            if (!hasNewFocus || stroke.Key is not (Key.Enter or Key.Escape)) Focus?.Take(stroke);
    }
}

internal enum PointerAction
{
    Move,
    Press,
    Release,
    Lose,
}
