namespace Yorunami.Client;

/// <summary>The area around the ring of modes. A swipe on it turns the ring.</summary>
public sealed class BattleModeSelectDragChange : Component, IPressHandler
{
    public bool isUpDown;

    /// <summary>Raised after a swipe, with its direction: see <see cref="RingSwipe.DirectionOf"/>.</summary>
    public Signal<int> Swiped { get; } = new();

    private Vector2 startDragPos;

    public bool isDrag { get; private set; }

    public void OnPress(PointerEvent pointer)
    {
        startDragPos = pointer.Position;
        isDrag = true;
    }

    public void OnRelease(PointerEvent pointer)
    {
        isDrag = false;
        var direction = RingSwipe.DirectionOf(startDragPos, pointer.Position, isUpDown);
        if (direction == 0) return;
        Swiped.Invoke(direction);
        UiSound.Select();
    }
}
