using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The player's daily missions and achievements. The server tells how often the player has done something, and which rewards
/// they have claimed. The states of the missions are worked out from that.
/// </summary>
public sealed class MissionData
{
    /// <summary>The number of today's missions whose reward can be claimed.</summary>
    public int completeDailyCount { get; private set => SetCount(ref field, value); }

    /// <summary>The number of achievements whose reward can be claimed.</summary>
    public int completeUsuallyCount { get; private set => SetCount(ref field, value); }

    public int ClaimedCount { get; private set; }

    /// <summary>
    /// How often the player has done each kind of action that achievements count. The keys are "type1", "type2" and so on, with
    /// the ids of the kinds.
    /// </summary>
    public Dictionary<string, int> DirTypeCount { get; private set; } = [];

    /// <summary>
    /// The achievements that the player can see. Achievements with the same <see cref="MMission.Index"/> are a chain, in which
    /// each one is harder than the last. The list has those whose rewards were claimed, and the next one of each chain.
    /// </summary>
    public List<MissionStatusData> ListMissionStatus { get; private set; } = [];

    public List<MissionDailyStatus> ListMissionDailyStatus { get; private set; } = [];

    public DateTime DayOfDailyMissions { get; private set; }

    /// <summary>The ids of the achievements that are marked as new, which are those of the last update.</summary>
    public List<int> ListNewMid { get; private set; } = [];

    public int missionCompleteNum => completeDailyCount + completeUsuallyCount;

    public void readAchieveCountData(JsonObject counts) =>
        DirTypeCount = counts.ToDictionary(counter => counter.Key, counter => counts.Int(counter.Key, 0));

    public void readAchieveCompleteList(JsonObject? value)
    {
        if (value is null) return;
        var claimed = CompactText.Ids(value.Text("receivedMids", "")).ToHashSet();
        var known = ListMissionStatus.Select(step => step.mid).ToHashSet();
        var chains = MasterDataManage.All<MAchievement>().GroupBy(step => step.Index);
        ListMissionStatus = [.. chains.SelectMany(chain => VisibleSteps(chain, claimed))];
        ClaimedCount = claimed.Count;
        completeUsuallyCount = ListMissionStatus.Count(step => step.state == MissionState.COMPLETE);

        // When the list is read for the first time, nothing in it counts as new.
        ListNewMid = known.Count == 0 ? [] : [.. ListMissionStatus.Select(step => step.mid).Except(known)];
    }

    public void readDailyAchieveList(JsonArray? list)
    {
        DayOfDailyMissions = GlobalManager.GetInstance().NowDateTime.Date;

        // If an entry can't be read, the mission stays as it was before.
        var held = new Held<MissionDailyStatus>(ListMissionDailyStatus, daily => daily.achiMId);
        ListMissionDailyStatus = list?.FromTexts((daily, text) => daily.DecodeByString(text), held, idField: 2) ?? [];
        ListMissionDailyStatus.ForEach(daily => daily.state = setDailyCompleteState(daily));
        completeDailyCount = ListMissionDailyStatus.Count(daily => daily.state == MissionState.COMPLETE && isCurrentDay(daily));
    }

    public void readNewMidList(JsonArray list)
    {
        foreach (var mid in list.Select(id => id.AsInt()))
        {
            if (ListNewMid.Contains(mid)) continue;
            ListNewMid.Add(mid);
            MyPageManager.GetInstance().taskIsNew = true;
        }
    }

    public int CountOf(MissionStatusData step) => DirTypeCount.GetValueOrDefault($"type{step.achiType}");

    /// <summary>Returns an achievement's state. In spite of its name, this sets nothing.</summary>
    public int setUsualCompleteState(MissionStatusData step) => MissionState.Of(step.isCompleted, CountOf(step), step.needCount);

    /// <summary>Returns a daily mission's state. In spite of its name, this sets nothing.</summary>
    public int setDailyCompleteState(MissionDailyStatus daily)
    {
        if (daily.mAchievementDaily is { } record)
            return MissionState.Of(daily.achiStatus, daily.achiAmount, record.Need_achievement_resource_count);

        // A mission that isn't in the table counts as not done yet, which is what RECEIVED means.
        EngineLog.Warning($"没有找到对应的成就 : {daily.achiMId}");
        return MissionState.RECEIVED;
    }

    /// <summary>Whether a daily mission is offered today, since some are offered only on certain days of the week.</summary>
    public bool isCurrentDay(MissionDailyStatus daily) =>
        daily.mAchievementDaily?.IsOfferedOn(GlobalManager.GetInstance().NowDateTime.DayOfWeek) ?? false;

    private static void SetCount(ref int count, int value)
    {
        if (count == value) return;
        count = value;

        // Otherwise the badge on the home screen would show the old number until the next reply.
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
    }

    private IEnumerable<MissionStatusData> VisibleSteps(IEnumerable<MAchievement> chain, HashSet<int> claimed)
    {
        foreach (var record in chain.OrderBy(step => step.Need_achievement_resource_count).ThenBy(step => step.Star))
        {
            var step = new MissionStatusData(record, claimed.Contains(record.id));
            step.state = setUsualCompleteState(step);
            yield return step;
            if (!step.isCompleted) yield break;
        }
    }
}
