namespace Yorunami.Engine;

public class Button : Control, IClickHandler
{
    /// <summary>Invoked from code it runs whether the button is interactable or not.</summary>
    public Signal Clicked { get; } = new();

    public virtual void OnClick(PointerEvent pointer)
    {
        if (Interactable) Clicked.Invoke();
    }
}
