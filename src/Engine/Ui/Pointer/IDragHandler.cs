/*
 * Takes a drag's steps; the empty bodies make each one optional.
 */
namespace Yorunami.Engine;

public interface IDragHandler
{
    void OnDragBegin(PointerEvent pointer) { }

    void OnDrag(PointerEvent pointer) { }

    void OnDragEnd(PointerEvent pointer) { }
}
