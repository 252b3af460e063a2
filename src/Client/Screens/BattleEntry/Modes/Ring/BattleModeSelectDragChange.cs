namespace Yorunami.Client;

/// <summary>The area around the ring: a swipe on it turns the ring.</summary>
public sealed class BattleModeSelectDragChange : Component, IPressHandler
{
    public bool isUpDown;

    private Vector2 startDragPos;

    public bool isDrag { get; private set; }

    public void OnPress(PointerEvent pointer) => (startDragPos, isDrag) = (pointer.Position, true);

    public void OnRelease(PointerEvent pointer)
    {
        isDrag = false;
        if (RingSwipe.Report(startDragPos, pointer.Position, isUpDown)) UiSound.Select();
    }
}
