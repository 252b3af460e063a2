namespace Yorunami.Client;

// The lists of today's missions and of the achievements. Achievements that count the same kind of action are the steps of a
// chain, and each step has a reward. A step counts as completed (isCompleted) when the player has claimed this reward.
public sealed partial class MissionControl
{
    [Wired] public SceneObject itemAreaDaily = null!, itemAreaUsual = null!;

    public RowList<MissionDailyStatus, MissionItemControl> Dailies =>
        field ??= new(itemAreaDaily, MakeRow, daily => daily.achiMId, (row, daily) => row.setDailyInfo(daily));

    public RowList<MissionStatusData, MissionItemControl> Achievements =>
        field ??= new(itemAreaUsual, MakeRow, step => step.mid, (row, step) => row.setInfo(step));

    public List<MissionItemControl> ListItemsDaily => [.. Dailies.Shown];

    public List<MissionItemControl> ListItemsUsual => [.. Achievements.Shown];

    /// <summary>Puts achievements whose reward can be claimed first, and those whose reward was claimed last.</summary>
    public static int sortDataByComplete(MissionStatusData a, MissionStatusData b)
    {
        var byState = b.state.CompareTo(a.state);
        return byState != 0 ? byState : a.mid.CompareTo(b.mid);
    }

    public static int sortDataDailyByComplete(MissionDailyStatus a, MissionDailyStatus b)
    {
        var byState = b.state.CompareTo(a.state);
        return byState != 0 ? byState : a.achiMId.CompareTo(b.achiMId);
    }

    public static int sortByComplete(MissionItemControl a, MissionItemControl b) => b.CompleteState.CompareTo(a.CompleteState);

    public static void reAddItems(SceneObject parent, List<MissionItemControl> rows)
    {
        foreach (var row in rows)
        {
            row.Owner.SetParent(parent);
            row.Owner.BringToFront();
        }
    }

    public void stopGroupUsual()
    {
        itemAreaUsual.Get<ColumnLayout>()!.Enabled = false;
        itemAreaUsual.Get<SizeFitter>()!.Enabled = false;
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

    private static MissionItemControl MakeRow(SceneObject area) =>
        ResoucesManage.LoadPrefab<MissionItemControl>(PrefabPaths.MISSION_ITEM, area)!;

    private static void ScrollToTop(SceneObject area) =>
        area.Transform.AnchoredPosition = area.Transform.AnchoredPosition with { Y = 0 };

    private void InitAllItems()
    {
        ScrollToTop(itemAreaDaily);
        ScrollToTop(itemAreaUsual);
        upateDailyItems();
        initUsuallyItems();
    }

    private void initUsuallyItems()
    {
        // If the player has claimed the rewards of several steps of a chain, only the last of these is in the list.
        var steps = Missions.ListMissionStatus;
        var lastClaimed =
            steps.Where(step => step.isCompleted).GroupBy(step => step.achiType).Select(chain => chain.Last()).ToHashSet();
        Achievements.Show(Sorted(steps.Where(step => !step.isCompleted || lastClaimed.Contains(step))));
    }

    private void upateDailyItems() => Dailies.Show(SortedDailies());

    private void upateUsuallyItems() => initUsuallyItems();
}
