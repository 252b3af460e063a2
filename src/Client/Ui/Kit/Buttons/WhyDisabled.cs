namespace Yorunami.Client;

/// <summary>Tells in a toast why its control does nothing, when it is tapped while disabled.</summary>
public sealed class WhyDisabled : Component, IPressHandler, IClickHandler
{
    // The tap itself may disable the control.
    private bool wasDisabled;

    public Func<string> Reason { get; set; } = () => "";

    public void OnPress(PointerEvent pointer) => wasDisabled = Get<Control>() is { Interactable: false };

    public void OnRelease(PointerEvent pointer) { }

    public void OnClick(PointerEvent pointer)
    {
        if (!wasDisabled || Reason() is not { Length: > 0 } reason) return;
        UiSound.Cancel();
        Toast.Show(reason);
    }
}
