/*
 * Takes the click when a press is lifted over the same object.
 */
namespace Yorunami.Engine;

public interface IClickHandler
{
    void OnClick(PointerEvent pointer);
}
