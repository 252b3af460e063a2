namespace Yorunami.Engine;

public interface IPressHandler
{
    void OnPress(PointerEvent pointer);

    /// <summary>
    /// Called at the end of a press, wherever the pointer is by then. That comes early when another object takes the drag, or
    /// when this object is hidden.
    /// </summary>
    void OnRelease(PointerEvent pointer);
}
