namespace Yorunami.Client;

public sealed partial class RaidEventManager
{
    public static IEnumerable<MRaidBossPtReward> PointRewards =>
        MasterDataManage.All<MRaidBossPtReward>().OrderBy(reward => reward.pt);

    public MRaidBossPtReward? NextPointReward => PointRewards.FirstOrDefault(reward => reward.pt > personalPt);

    public bool IsClaimed(MRaidBossPtReward reward) => personalPtRewardIdList.Contains(reward.id);

    /// <summary>Asks the guild for help against a boss.</summary>
    /// <param name="apiObj">
    /// The object that waits for the reply. If it is null, the container of all screens waits, which outlives each of them.
    /// </param>
    public void SetHelp(RaidEventData data, SceneObject? apiObj, Action? call) =>
        Ask(apiObj ?? SceneConstant.UIContainer, request => request.SendHelp(data))?.Then(() => call?.Invoke());

    public RaidEventApi? GetAward(SceneObject apiObj, List<RaidEventData> bosses) =>
        Ask(apiObj, request => request.GetAward(bosses.ConvertAll(boss => boss.id)));

    public RaidEventApi? GetRaidBossPtReward(SceneObject apiObj, MRaidBossPtReward data) =>
        Ask(apiObj, request => request.GetRaidBossPersonalPtReward([data.id]));

    public void NoteCollected(List<string> bossIds)
    {
        cache[RaidEventStatus.canGetAward].RemoveAll(boss => bossIds.Contains(boss.id));
        awardCount = Math.Max(awardCount - bossIds.Count, 0);
    }
}
