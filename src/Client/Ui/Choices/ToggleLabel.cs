namespace Yorunami.Client;

/// <summary>Colours a label by the state of its toggle, also when that was set silently.</summary>
public sealed class ToggleLabel : Component
{
    [Wired] public Toggle toggle = null!;
    [Wired] public Text label = null!;
    public Color onColor, offColor;

    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame() => label.Color = toggle.IsOn ? onColor : offColor;
}
