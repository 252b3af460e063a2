/*
 * Takes wheel turns, sent to the nearest handler under the pointer.
 */
namespace Yorunami.Engine;

public interface IWheelHandler
{
    void OnWheel(PointerEvent pointer);
}
