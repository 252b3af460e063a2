namespace Yorunami.Client;

/// <summary>
/// Lists the five disc slots of a unit. Each child of this object shows a slot, with an icon, a title and a summary.
/// </summary>
public sealed class WornDiscs : Component
{
    /// <summary>The texts that say how many pairs of discs are linked.</summary>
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
        var isClosed = number > unit.starLevel;
        row.Find("icon")!.Get<DiscRecord>()!.Show(disc);
        row.Find("lock")!.SetActive(disc is null && isClosed);
        row.Find("power")!.Get<PowerSign>()!.Show(unit, disc);

        var title = row.Find("title")!.Get<Text>()!;
        title.Value = disc?.name ?? LanguageManager.Get("unitSlotNumber", number);
        title.Color = disc is null ? Palette.InkFaint : Palette.Ink;

        var whenEmpty = isClosed ? $"★{number}{LanguageManager.Get("kaifang")}" : LanguageManager.Get("unitSlotFree");
        row.Find("summary")!.Get<Text>()!.Value = disc?.Effect ?? whenEmpty;
    }
}
