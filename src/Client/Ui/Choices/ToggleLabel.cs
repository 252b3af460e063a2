namespace Yorunami.Client;

public sealed class ToggleLabel : Component
{
    [Wired] public Toggle toggle = null!;
    [Wired] public Text label = null!;
    public Color onColor, offColor;

    protected override void OnEnabled() => OnLateFrame();

    // The toggle is asked in each frame, since it sends no signal when it is set silently.
    protected override void OnLateFrame() => label.Color = toggle.IsOn ? onColor : offColor;
}
