/*
 * Shows a mission's rewards: the left item is filled in any case, the right one only if the second
 * reward's count is above 0.
 */
namespace Yorunami.Client;

public sealed class MissionRewards : Component
{
    [Wired] public PropRewardItem itemL = null!, itemR = null!;

    public void Show(MMission mission)
    {
        itemL.SetItem(mission.Reward_resource_m_id1, mission.Reward_resource_type1, mission.Reward_resource_type1_count);
        itemR.Owner.SetActive(mission.Reward_resource_type2_count > 0);
        // A hidden item keeps its earlier content.
        if (itemR.Owner.ActiveSelf)
            itemR.SetItem(mission.Reward_resource_m_id2, mission.Reward_resource_type2, mission.Reward_resource_type2_count);
    }
}
