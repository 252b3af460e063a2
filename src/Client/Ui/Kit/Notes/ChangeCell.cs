namespace Yorunami.Client;

/// <summary>One number before and after. A balance that would fall below nothing says what is lacking.</summary>
public sealed class ChangeCell : Component
{
    [Wired] public Image icon = null!;
    [Wired] public Text caption = null!;
    [Wired] public Counter before = null!, after = null!;
    [Wired] public SceneObject bar = null!;
    [Wired] public Image fill = null!, coming = null!;

    public void Show(Change change)
    {
        (icon.Sprite, icon.Enabled, caption.Value) = (change.Icon, change.Icon != null, change.Caption);
        before.Show(change.Before);
        after.Format = change.After < 0 ? LanguageManager.Get("changeLacking") : before.Format;

        // The sign is never written, but has the counter write anew when only it has changed.
        after.Show(Math.Abs(change.After), second: Math.Sign(change.After));
        after.Color = change.After < change.Before ? Palette.Danger : Palette.Gain;
        bar.SetActive(change.Full > 0);
        if (change.Full is not { } full) return;
        fill.Fill = (float)Math.Min(change.Before, change.After) / full;
        coming.Fill = (float)Math.Max(change.Before, change.After) / full;
    }
}
