namespace Yorunami.Client;

// The two lists and their order.
public sealed partial class MissionControl
{
    [Wired] public SceneObject itemAreaDaily = null!, itemAreaUsual = null!;

    public RowList<MissionDailyStatus, MissionItemControl> Dailies =>
        field ??= new(itemAreaDaily, MakeRow, daily => daily.achiMId, (row, daily) => row.setDailyInfo(daily));

    public RowList<MissionStatusData, MissionItemControl> Achievements =>
        field ??= new(itemAreaUsual, MakeRow, step => step.mid, (row, step) => row.setInfo(step));

    /// <summary>The rows of today's missions that are in sight.</summary>
    public List<MissionItemControl> ListItemsDaily => [.. Dailies.Shown];

    /// <summary>The rows of the achievements that are in sight.</summary>
    public List<MissionItemControl> ListItemsUsual => [.. Achievements.Shown];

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

    private static MissionItemControl MakeRow(SceneObject area) =>
        ResoucesManage.LoadPrefab<MissionItemControl>(PrefabPaths.MISSION_ITEM, area)!;

    private void InitAllItems()
    {
        foreach (var area in (SceneObject[])[itemAreaDaily, itemAreaUsual])
            area.Transform.AnchoredPosition = area.Transform.AnchoredPosition with { Y = 0 };
        upateDailyItems();
        initUsuallyItems();
    }

    private void initUsuallyItems()
    {
        var steps = Missions.ListMissionStatus;
        var lastClaimed =
            steps.Where(step => step.isCompleted).GroupBy(step => step.achiType).Select(kind => kind.Last()).ToHashSet();
        Achievements.Show(Sorted(steps.Where(step => !step.isCompleted || lastClaimed.Contains(step))));
    }

    private void upateDailyItems() => Dailies.Show(SortedDailies());

    // Of a kind's claimed steps, the last one stays.
    private void upateUsuallyItems()
    {
        var listed = Achievements.Entries.Select(step => step.mid).ToHashSet();
        Achievements.Show(Sorted(Missions.ListMissionStatus)
            .Where(step => !step.isCompleted || (listed.Contains(step.mid) && !IsOutdone(step))));
    }
}
