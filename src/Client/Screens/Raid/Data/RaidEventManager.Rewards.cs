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
        RequestFrom(apiObj ?? SceneConstant.UIContainer)?.SendHelp(data, () =>
        {
            data.isHelp = true;
            call?.Invoke();
        });

    /// <param name="call">Gets the awards, or the failure code once its message has been closed.</param>
    public void GetAward(SceneObject apiObj, List<RaidEventData> ids, Action<object?> call)
    {
        var asked = ids.ConvertAll(boss => boss.id);
        RequestFrom(apiObj)?.GetAward(asked, answer =>
        {
            if (answer is not ERaidFailCode)
            {
                cache[RaidEventStatus.canGetAward].RemoveAll(boss => asked.Contains(boss.id));
                awardCount = Math.Max(awardCount - asked.Count, 0);
            }

            PassOn(answer, call);
        });
    }

    /// <param name="ok">Gets nothing, or the failure code once its message has been closed.</param>
    public void GetRaidBossPtReward(SceneObject apiObj, MRaidBossPtReward data, Action<object?> ok) =>
        RequestFrom(apiObj)?.GetRaidBossPersonalPtReward([data.id], answer =>
        {
            if (answer is not ERaidFailCode) personalPtRewardIdList.Add(data.id);
            PassOn(answer, ok);
        });
}
