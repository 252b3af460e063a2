namespace Yorunami.Client;

// The lists grow over several frames. A claim then changes only the rows that it touches.
public sealed partial class MissionControl
{
    private const int UsualRowsAFrame = 5;

    [Wired] public SceneObject itemAreaDaily = null!, itemAreaUsual = null!;

    public List<MissionItemControl> ListItemsDaily { get; } = [];
    public List<MissionItemControl> ListItemsUsual { get; } = [];

    /// <summary>What can be claimed leads, then what is under way, then what is done.</summary>
    public static int sortDataByComplete(MissionStatusData a, MissionStatusData b) =>
        (b.state, a.mid).CompareTo((a.state, b.mid));

    /// <inheritdoc cref="sortDataByComplete"/>
    public static int sortDataDailyByComplete(MissionDailyStatus a, MissionDailyStatus b) =>
        (b.state, a.achiMId).CompareTo((a.state, b.achiMId));

    /// <summary>The same order for rows, by their state alone.</summary>
    public static int sortByComplete(MissionItemControl a, MissionItemControl b) => b.CompleteState.CompareTo(a.CompleteState);

    /// <summary>Makes the rows the last children of the parent, in this order.</summary>
    public static void reAddItems(SceneObject parent, List<MissionItemControl> rows)
    {
        foreach (var row in rows)
        {
            row.Owner.SetParent(parent);
            row.Owner.BringToFront();
        }
    }

    /// <summary>The achievements' rows stay where they are from now on.</summary>
    public void stopGroupUsual() => itemAreaUsual.Get<ColumnLayout>()!.Enabled = itemAreaUsual.Get<SizeFitter>()!.Enabled = false;

    public IEnumerable<Wait> AddRowAndWait(MissionDailyStatus daily)
    {
        addItemDaily(daily);
        yield return Wait.NextFrame;
    }

    public IEnumerable<Wait> AddRowAndWait(MissionStatusData step)
    {
        addItemUsual(step);
        yield return Wait.NextFrame;
    }

    private static bool isCurrentDay(MissionDailyStatus daily) => Missions.isCurrentDay(daily);

    private static List<MissionDailyStatus> SortedDailies()
    {
        var dailies = Missions.ListMissionDailyStatus.FindAll(isCurrentDay);
        dailies.Sort(sortDataDailyByComplete);
        return dailies;
    }

    private static List<MissionStatusData> Sorted(IEnumerable<MissionStatusData> steps)
    {
        List<MissionStatusData> sorted = [.. steps];
        sorted.Sort(sortDataByComplete);
        return sorted;
    }

    private static bool IsOutdone(MissionStatusData step) =>
        Missions.ListMissionStatus.Exists(
            other => other.isCompleted && other.achiType == step.achiType && other.star > step.star);

    private static void Clear(List<MissionItemControl> rows, SceneObject area)
    {
        rows.ForEach(row => row.Owner.Destroy());
        rows.Clear();
        area.Transform.AnchoredPosition = area.Transform.AnchoredPosition with { Y = 0 };
    }

    /// <summary>Puts the row at the end of its list; makes it first if there is none.</summary>
    private static MissionItemControl PutLast(MissionItemControl? row, List<MissionItemControl> rows, SceneObject area)
    {
        if (row == null) rows.Add(row = ResoucesManage.LoadPrefab<MissionItemControl>(PrefabPaths.MISSION_ITEM, area)!);
        row.Owner.BringToFront();
        return row;
    }

    private IEnumerable<Wait> InitAllItems()
    {
        clearItemsDaily();
        clearItemsUsual();
        return initDailyItems().Concat(initUsuallyItems());
    }

    private void clearItemsDaily() => Clear(ListItemsDaily, itemAreaDaily);

    private void clearItemsUsual() => Clear(ListItemsUsual, itemAreaUsual);

    private IEnumerable<Wait> initDailyItems() => SortedDailies().SelectMany(AddRowAndWait);

    private IEnumerable<Wait> initUsuallyItems()
    {
        var steps = Missions.ListMissionStatus;
        var lastClaimed =
            steps.Where(step => step.isCompleted).GroupBy(step => step.achiType).Select(kind => kind.Last()).ToHashSet();
        var shown = Sorted(steps.Where(step => !step.isCompleted || lastClaimed.Contains(step)));
        foreach (var wait in RowMaking.Gradually(shown, UsualRowsAFrame, addItemUsual)) yield return wait;
    }

    private void upateDailyItems() => SortedDailies().ForEach(addItemDaily);

    private void upateUsuallyItems()
    {
        foreach (var step in Sorted(Missions.ListMissionStatus))
        {
            var row = RowOf(step);
            if (!step.isCompleted || (row != null && !IsOutdone(step))) addItemUsual(step);
            else if (row != null && ListItemsUsual.Remove(row)) row.Owner.Destroy();
        }
    }

    private void addItemDaily(MissionDailyStatus daily) =>
        PutLast(ListItemsDaily.Find(row => row.missionDailyStatus?.achiMId == daily.achiMId), ListItemsDaily, itemAreaDaily)
            .setDailyInfo(daily);

    private void addItemUsual(MissionStatusData step) => PutLast(RowOf(step), ListItemsUsual, itemAreaUsual).setInfo(step);

    private MissionItemControl? RowOf(MissionStatusData step) => ListItemsUsual.Find(row => row.missionStatus?.mid == step.mid);
}
