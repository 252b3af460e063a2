/*
 * Logs a warning for each press, drag and release that it receives, so the log shows their order.
 */
namespace Yorunami.Client;

public sealed class MouseDragTest : Component, IPressHandler, IDragHandler
{
    public void OnPress(PointerEvent pointer) => EngineLog.Warning("OnPointerDown");

    public void OnDrag(PointerEvent pointer) => EngineLog.Warning("OnDrag");

    public void OnRelease(PointerEvent pointer) => EngineLog.Warning("OnPointerUp");
}
