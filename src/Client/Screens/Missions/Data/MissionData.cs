using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The player's missions: the server's counters, and the states that follow from them.</summary>
public sealed class MissionData
{
    public int completeDailyCount { get; private set => Recount(ref field, value); }
    public int completeUsuallyCount { get; private set => Recount(ref field, value); }

    /// <summary>How many achievements have been claimed.</summary>
    public int ClaimedCount { get; private set; }

    /// <summary>The counters, under "type" and the number of what they count.</summary>
    public Dictionary<string, int> DirTypeCount { get; private set; } = [];

    /// <summary>Of each chain the steps whose rewards were claimed, and the one after them.</summary>
    public List<MissionStatusData> ListMissionStatus { get; private set; } = [];

    public List<MissionDailyStatus> ListMissionDailyStatus { get; private set; } = [];

    /// <summary>The day for which the server sent the daily missions.</summary>
    public DateTime DailyDate { get; private set; }

    public List<int> ListNewMid { get; private set; } = [];

    /// <summary>The number on the missions' badge.</summary>
    public int missionCompleteNum => completeDailyCount + completeUsuallyCount;

    public void readAchieveCountData(JsonObject counts) =>
        DirTypeCount = counts.ToDictionary(counter => counter.Key, counter => counts.Int(counter.Key, 0));

    public void readAchieveCompleteList(JsonObject? value)
    {
        if (value is null) return;
        var claimed = CompactText.Ids(value.Text("receivedMids", "")).ToHashSet();
        var known = ListMissionStatus.Select(step => step.mid).ToHashSet();
        ListMissionStatus =
            [.. MasterDataManage.All<MAchievement>().GroupBy(step => step.Index).SelectMany(chain => Walk(chain, claimed))];
        ClaimedCount = claimed.Count;
        completeUsuallyCount = ListMissionStatus.Count(step => step.state == MissionState.COMPLETE);
        ListNewMid = known.Count == 0 ? [] : [.. ListMissionStatus.Select(step => step.mid).Except(known)];
    }

    public void readDailyAchieveList(JsonArray? list)
    {
        var held = ListMissionDailyStatus;
        DailyDate = GlobalManager.GetInstance().NowDateTime.Date;
        ListMissionDailyStatus = list?.FromTexts<MissionDailyStatus>(
            (daily, text) => daily.DecodeByString(text), new(held, daily => daily.achiMId), idField: 2) ?? [];
        ListMissionDailyStatus.ForEach(daily => daily.state = setDailyCompleteState(daily));
        completeDailyCount = ListMissionDailyStatus.Count(daily => daily.state == MissionState.COMPLETE && isCurrentDay(daily));
    }

    public void readNewMidList(JsonArray list)
    {
        foreach (int mid in list.Select(id => id.AsInt()).Where(mid => !ListNewMid.Contains(mid)))
        {
            ListNewMid.Add(mid);
            MyPageManager.GetInstance().taskIsNew = true;
        }
    }

    public int CountOf(MissionStatusData step) => DirTypeCount.GetValueOrDefault($"type{step.achiType}");

    public int setUsualCompleteState(MissionStatusData step) => MissionState.Of(step.isCompleted, CountOf(step), step.needCount);

    public int setDailyCompleteState(MissionDailyStatus daily)
    {
        if (daily.mAchievementDaily is { } record)
            return MissionState.Of(daily.achiStatus, daily.achiAmount, record.Need_achievement_resource_count);
        EngineLog.Warning($"没有找到对应的成就 : {daily.achiMId}");
        return MissionState.RECEIVED;
    }

    public bool isCurrentDay(MissionDailyStatus daily) =>
        daily.mAchievementDaily?.IsOfferedOn(GlobalManager.GetInstance().NowDateTime.DayOfWeek) ?? false;

    // The player's record, at which home redraws its badges, is read before the missions of the same reply.
    private static void Recount(ref int count, int value)
    {
        if (count == value) return;
        count = value;
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
    }

    private IEnumerable<MissionStatusData> Walk(IEnumerable<MAchievement> chain, HashSet<int> claimed)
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
