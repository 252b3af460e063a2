namespace Yorunami.Engine;

/// <summary>Collects what is fed between frames and turns it into one steady state a frame.</summary>
internal sealed class InputState : HostService
{
    private readonly Queue<(PointerAction Action, Vector2 Point)> pointerActions = new();
    private readonly PointerRouter router;
    private List<Keystroke> fedStrokes = [];
    private int fedKeys, heldKeys, newKeys, mutedKeys;
    private float fedWheel;

    /// <summary>Who had the keyboard when the frame began.</summary>
    private IKeyboardFocus? listener;

    public InputState()
    {
        router = new PointerRouter(this);
        RunIn(FramePhase.Input, BeginFrame);
        RunIn(FramePhase.UiEvents, router.Route);
        RunIn(FramePhase.UiEvents, RouteKeys);
        Host.ObjectHidden += router.ReleaseHidden;
    }

    public Touch? Touch { get; private set; }
    public Vector2 Position { get; private set; }
    public bool HasPointer { get; private set; }
    public float Wheel { get; private set; }

    public double PressedAt { get; private set; } = double.NegativeInfinity;

    public bool IsRightButtonHeld { get; set; }

    /// <summary>Who takes the keyboard.</summary>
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

    public void PressKey(Key key)
    {
        fedKeys |= Bit(key);
        fedStrokes.Add(new Keystroke(key, "", (fedKeys & Bit(Key.Shift)) != 0, (fedKeys & Bit(Key.Control)) != 0));
    }

    public void ReleaseKey(Key key) => fedKeys &= ~Bit(key);

    public void Add(Keystroke stroke) => fedStrokes.Add(stroke);

    private static int Bit(Key key) => 1 << (int)key;

    private void BeginFrame()
    {
        (Wheel, fedWheel) = (fedWheel, 0);
        TakeKeys();
        TakePointer();
        if (newKeys != 0 || Touch is { Phase: TouchPhase.Began or TouchPhase.Ended }) PressedAt = Clock.RealTime;
    }

    private void TakeKeys()
    {
        listener = Focus;
        (Strokes, fedStrokes) = (fedStrokes, Strokes);
        fedStrokes.Clear();
        var held = fedKeys;
        foreach (var stroke in Strokes)
            if (stroke.Key is { } key) held |= Bit(key);

        // Escape and Enter end the edit of a field; they must not also answer the screen.
        mutedKeys = held & (Focus is null ? mutedKeys : mutedKeys | Bit(Key.Escape) | Bit(Key.Enter));
        held &= ~mutedKeys;
        (heldKeys, newKeys) = (held, held & ~heldKeys);
    }

    // A frame takes one press or release at most, so that even the shortest tap is seen to begin and to end.
    private void TakePointer()
    {
        var before = Position;
        var wasDown = Touch is { Phase: not TouchPhase.Ended };
        var isDown = wasDown;
        while (isDown == wasDown && pointerActions.TryDequeue(out var next))
        {
            HasPointer = next.Action != PointerAction.Lose;
            if (next.Action == PointerAction.Move) Position = next.Point;
            else isDown = next.Action == PointerAction.Press;
        }

        if (wasDown)
        {
            var phase = !isDown ? TouchPhase.Ended : Position == before ? TouchPhase.Stationary : TouchPhase.Moved;
            Touch = Touch!.Value with { Phase = phase, Position = Position, Delta = Position - before };
        }
        else
        {
            Touch =
                isDown ? new Touch(TouchPhase.Began, Position, Vector2.Zero, Position, Input.GraphicAt(Position) != null) : null;
        }
    }

    private void RouteKeys()
    {
        // The Enter that has put away a box must not also confirm the field which that box gave the focus to.
        var isNew = Focus != listener;
        foreach (var stroke in Strokes)
            if (!isNew || stroke.Key is not (Key.Enter or Key.Escape)) Focus?.Take(stroke);
    }
}

internal enum PointerAction
{
    Move,
    Press,
    Release,
    Lose,
}
