namespace Yorunami.Client;

/// <summary>The five slots of a unit's turntable as a list: its children, each with an icon, a title and a summary.</summary>
public sealed class WornDiscs : Component
{
    /// <summary>Says how many pairs of discs work together.</summary>
    [Wired] public List<Counter> links = [];

    public void Show(UserUnitData unit)
    {
        var slots = DiscLogic.GetUnitDiscArray(unit, unit.GetDiscs());
        foreach (var (index, row) in Owner.Children.Index()) ShowSlot(row, index + 1, slots[index]?.mDisc, unit);
        var count = DiscLogic.CountLinks(slots, unit.mUnitData?.SlotPattern);
        links.ForEach(text => text.Show(count));
    }

    private static void ShowSlot(SceneObject row, int number, MDisc? disc, UserUnitData unit)
    {
        var (icon, title) = (row.Find("icon")!.Get<DiscRecord>()!, row.Find("title")!.Get<Text>()!);
        icon.Show(disc);
        row.Find("lock")!.SetActive(disc is null && number > unit.starLevel);
        row.Find("power")!.Get<PowerSign>()!.Show(unit, disc);
        title.Value = disc?.name ?? LanguageManager.Get("unitSlotNumber", number);
        title.Color = disc is null ? Palette.InkFaint : Palette.Ink;
        row.Find("summary")!.Get<Text>()!.Value = disc?.Effect
            ?? (number > unit.starLevel ? $"★{number}{LanguageManager.Get("kaifang")}" : LanguageManager.Get("unitSlotFree"));
    }
}
