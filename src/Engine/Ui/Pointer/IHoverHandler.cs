/*
 * Hears the pointer come and go; the old object's OnExit precedes OnEnter.
 */
namespace Yorunami.Engine;

public interface IHoverHandler
{
    void OnEnter(PointerEvent pointer);

    void OnExit(PointerEvent pointer);
}
