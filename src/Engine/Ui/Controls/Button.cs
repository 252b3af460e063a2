namespace Yorunami.Engine;

public class Button : Control, IClickHandler
{
    /// <summary>Raised by a click on an interactable button. Code may invoke it in any case.</summary>
    public Signal Clicked { get; } = new();

    public virtual void OnClick(PointerEvent pointer)
    {
        if (Interactable) Clicked.Invoke();
    }
}
