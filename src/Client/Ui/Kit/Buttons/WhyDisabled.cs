namespace Yorunami.Client;

/// <summary>Shows a toast with the reason when the player taps a disabled control.</summary>
public sealed class WhyDisabled : Component, IPressHandler, IClickHandler
{
    // Whether the control was disabled when the tap began. The tap itself may disable it.
    private bool wasDisabled;

    public Func<string> Reason { get; set; } = () => "";

    public void OnPress(PointerEvent pointer) => wasDisabled = Get<Control>() is { Interactable: false };

    public void OnRelease(PointerEvent pointer) { }

    public void OnClick(PointerEvent pointer)
    {
        if (!wasDisabled) return;

        var reason = Reason();
        if (string.IsNullOrEmpty(reason)) return;

        UiSound.Cancel();
        Toast.Show(reason);
    }
}
