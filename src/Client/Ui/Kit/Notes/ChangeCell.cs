namespace Yorunami.Client;

/// <summary>
/// Shows an amount before and after a change. If the player has too little, it shows what is needed and what is missing instead.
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
        icon.Sprite = change.Icon;
        icon.Enabled = change.Icon != null;
        caption.Value = change.Caption;

        var isLacking = change.After < 0;
        arrow.SetActive(!isLacking);
        if (isLacking) ShowLack(change.Before, missing: -change.After);
        else ShowAmounts(change.Before, change.After);

        var full = change.Full ?? 0;
        bar.SetActive(full > 0);
        if (full <= 0) return;

        // The first part of the bar is what the player has both before and after. The part behind it is gained or spent.
        fill.Fill = (float)Math.Min(change.Before, change.After) / full;
        coming.Fill = (float)Math.Max(change.Before, change.After) / full;
    }

    private void ShowAmounts(int held, int heldAfterwards)
    {
        before.Format = Number;
        before.Show(Math.Min(held, MoneyChip.LargestShown));
        after.Format = Number;
        after.Show(Math.Min(heldAfterwards, MoneyChip.LargestShown));
        after.Color = heldAfterwards < held ? Palette.Ink : Palette.Gain;
    }

    private void ShowLack(int held, int missing)
    {
        before.Format = LanguageManager.Get("changeNeeded");
        before.Show(Math.Min(held, MoneyChip.LargestShown), second: held + missing);
        after.Format = LanguageManager.Get("changeLacking");
        after.Show(Math.Min(missing, MoneyChip.LargestShown));
        after.Color = Palette.Danger;
    }
}
