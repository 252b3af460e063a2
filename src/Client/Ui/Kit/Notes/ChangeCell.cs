namespace Yorunami.Client;

/// <summary>
/// One number before and after. A balance that doesn't suffice stands beside what is needed, and says what is lacking.
/// </summary>
public sealed class ChangeCell : Component
{
    private const string Number = "{0:N0}";

    [Wired] public Image icon = null!;
    [Wired] public Text caption = null!;
    [Wired] public Counter before = null!, after = null!;
    [Wired] public SceneObject arrow = null!, bar = null!;
    [Wired] public Image fill = null!, coming = null!;

    public void Show(Change change)
    {
        (icon.Sprite, icon.Enabled, caption.Value) = (change.Icon, change.Icon != null, change.Caption);
        var isLacking = change.After < 0;
        before.Format = isLacking ? LanguageManager.Get("changeNeeded") : Number;
        before.Show(Math.Min(change.Before, MoneyChip.LargestShown), second: isLacking ? change.Before - change.After : 0);
        arrow.SetActive(!isLacking);

        // The sign is never written, but has the counter write anew when only it has changed.
        after.Format = isLacking ? LanguageManager.Get("changeLacking") : Number;
        after.Show(Math.Min(Math.Abs(change.After), MoneyChip.LargestShown), second: Math.Sign(change.After));
        after.Color = isLacking ? Palette.Danger : change.After < change.Before ? Palette.Ink : Palette.Gain;
        bar.SetActive(change.Full > 0);
        if (change.Full is not { } full) return;
        fill.Fill = (float)Math.Min(change.Before, change.After) / full;
        coming.Fill = (float)Math.Max(change.Before, change.After) / full;
    }
}
