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
        Ask(apiObj ?? SceneConstant.UIContainer, request => request.SendHelp(data))?.Then(() =>
        {
            data.isHelp = true;
            call?.Invoke();
        });

    public RaidEventApi? GetAward(SceneObject apiObj, List<RaidEventData> ids)
    {
        var asked = ids.ConvertAll(boss => boss.id);
        return Ask(apiObj, request => request.GetAward(asked))?.Then(() =>
        {
            cache[RaidEventStatus.canGetAward].RemoveAll(boss => asked.Contains(boss.id));
            awardCount = Math.Max(awardCount - asked.Count, 0);
        });
    }

    public RaidEventApi? GetRaidBossPtReward(SceneObject apiObj, MRaidBossPtReward data) =>
        Ask(apiObj, request => request.GetRaidBossPersonalPtReward([data.id]))
            ?.Then(() => personalPtRewardIdList.Add(data.id));
}
