namespace Yorunami.Client;

/// <summary>Logs when its object is pressed, dragged and released.</summary>
public sealed class MouseDragTest : Component, IPressHandler, IDragHandler
{
    public void OnPress(PointerEvent pointer) => EngineLog.Warning("OnPointerDown");

    public void OnDrag(PointerEvent pointer) => EngineLog.Warning("OnDrag");

    public void OnRelease(PointerEvent pointer) => EngineLog.Warning("OnPointerUp");
}
