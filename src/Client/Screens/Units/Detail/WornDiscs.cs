namespace Yorunami.Client;

/// <summary>The five slots of a unit's turntable as a list: its children, each with an icon, a title and a summary.</summary>
public sealed class WornDiscs : Component
{
    /// <summary>Says how many pairs of discs work together.</summary>
    [Wired] public List<Counter> links = [];

    public void Show(UserUnitData unit)
    {
        var slots = DiscLogic.GetUnitDiscArray(unit, unit.GetDiscs());
        foreach (var (index, row) in Owner.Children.Index()) ShowSlot(row, index + 1, slots[index]?.mDisc, unit.starLevel);
        var count = CountLinks(unit, slots);
        links.ForEach(text => text.Show(count));
    }

    private static void ShowSlot(SceneObject row, int number, MDisc? disc, int stars)
    {
        var (icon, title) = (row.Find("icon")!.Get<GameImage>()!, row.Find("title")!.Get<Text>()!);
        icon.Enabled = disc is not null;
        if (disc is not null) UIIconFactory.GetDiscIconOfPack(disc, icon);
        row.Find("lock")!.SetActive(disc is null && number > stars);
        title.Value = disc?.name ?? LanguageManager.Get("unitSlotNumber", number);
        title.Color = disc is null ? Palette.InkFaint : Palette.Ink;
        row.Find("summary")!.Get<Text>()!.Value = disc?.description.Split('。')[0]
            ?? (number > stars ? $"★{number}{LanguageManager.Get("kaifang")}" : LanguageManager.Get("unitSlotFree"));
    }

    private static int CountLinks(UserUnitData unit, DiscData?[] slots)
    {
        var patternId = unit.mUnitData?.mUnitSlotPatternId ?? 0;
        if (MasterDataManage.GetMasterData<MUnitSlotPattern>(patternId) is not { } pattern) return 0;
        return Enumerable.Range(1, DiscLogic.SlotCount)
            .Sum(b => Enumerable.Range(1, b - 1).Count(a => DiscLogic.CombinationSuccess(slots, pattern, a, b)));
    }
}
