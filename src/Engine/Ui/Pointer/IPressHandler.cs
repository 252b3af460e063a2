namespace Yorunami.Engine;

public interface IPressHandler
{
    void OnPress(PointerEvent pointer);

    /// <summary>Comes wherever the pointer is by then; early when another object takes the drag or this one is hidden.</summary>
    void OnRelease(PointerEvent pointer);
}
