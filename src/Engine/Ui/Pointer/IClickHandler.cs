namespace Yorunami.Engine;

public interface IClickHandler
{
    /// <summary>Pressed and released over this object.</summary>
    void OnClick(PointerEvent pointer);
}
