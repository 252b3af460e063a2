namespace Yorunami.Engine;

public interface IClickHandler
{
    /// <summary>Called when the pointer has been pressed and released over this object.</summary>
    void OnClick(PointerEvent pointer);
}
