namespace Yorunami.Client;

/// <summary>Shows the units in the order in which they will act, as far as that can be known.</summary>
public sealed class TurnQueue : Component
{
    private const int MostShown = 7;
    private const float WidthForOne = 156;
    private const float WidthGlidePerSecond = 14;

    [Wired] public Template iconTemplate = null!;
    [Wired] public SceneObject line = null!;

    private readonly List<TurnIcon> icons = [];

    public void Add(BattleHero unit)
    {
        var icon = iconTemplate.Copy(line).Get<TurnIcon>()!;
        icon.Follow(unit);
        icons.Add(icon);
    }

    protected override void OnLateFrame()
    {
        RemoveIconsOfGoneUnits();
        SortByWait();
        var shown = 0;
        foreach (var icon in icons)
        {
            if (icon.Unit.HasFallen || shown == MostShown) icon.Hide();
            else icon.GlideTowards(shown++);
        }

        var width = WidthForOne + TurnIcon.OffsetOf(Math.Max(shown - 1, 0));
        Transform.Width = float.Lerp(Transform.Width, width, Math.Min(1, WidthGlidePerSecond * Clock.UnscaledDelta));
    }

    private void RemoveIconsOfGoneUnits()
    {
        for (var i = icons.Count - 1; i >= 0; i--)
        {
            if (icons[i].Unit != null) continue;
            icons[i].Owner.Destroy();
            icons.RemoveAt(i);
        }
    }

    private void SortByWait()
    {
        // An insertion sort keeps the order of units that wait for the same time, and allocates nothing.
        for (var sorted = 1; sorted < icons.Count; sorted++)
        {
            for (var i = sorted; i > 0 && icons[i].Wait < icons[i - 1].Wait; i--)
                (icons[i], icons[i - 1]) = (icons[i - 1], icons[i]);
        }
    }
}
