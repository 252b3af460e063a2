namespace Yorunami.Client;

// The call for help, and what the fights bring.
public sealed partial class RaidEventManager
{
    /// <summary>The point rewards in the order of their points.</summary>
    public static IEnumerable<MRaidBossPtReward> PointRewards =>
        MasterDataManage.All<MRaidBossPtReward>().OrderBy(reward => reward.pt);

    /// <summary>None once all are reached.</summary>
    public MRaidBossPtReward? NextPointReward => PointRewards.FirstOrDefault(reward => reward.pt > personalPt);

    public bool IsClaimed(MRaidBossPtReward reward) => personalPtRewardIdList.Contains(reward.id);

    /// <summary>Asks the guild for help. Without a host, the UI container sends it.</summary>
    public void SetHelp(RaidEventData data, SceneObject? apiObj, Action? call) =>
        Ask(apiObj ?? SceneConstant.UIContainer, request => request.SendHelp(data))?.Then(() => call?.Invoke());

    public RaidEventApi? GetAward(SceneObject apiObj, List<RaidEventData> ids) =>
        Ask(apiObj, request => request.GetAward(ids.ConvertAll(boss => boss.id)));

    public RaidEventApi? GetRaidBossPtReward(SceneObject apiObj, MRaidBossPtReward data) =>
        Ask(apiObj, request => request.GetRaidBossPersonalPtReward([data.id]));

    /// <summary>Their rewards have been received.</summary>
    public void NoteCollected(List<string> bossIds)
    {
        cache[RaidEventStatus.canGetAward].RemoveAll(boss => bossIds.Contains(boss.id));
        awardCount = Math.Max(awardCount - bossIds.Count, 0);
    }
}
