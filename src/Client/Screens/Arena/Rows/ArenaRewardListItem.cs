namespace Yorunami.Client;

/// <summary>A row with one tier of the week's rewards. The best tier that the player has reached is marked.</summary>
public sealed class ArenaRewardListItem : Component
{
    [Wired] public Text rankTxt = null!, ptTxt = null!;
    [Wired] public SceneObject isSelfTxt = null!;
    [Wired] public List<NormalItemControl> slots = [];

    public MArenaAccumulationReward? data { get; private set; }

    public void SetData(MArenaAccumulationReward tier)
    {
        data = tier;

        rankTxt.Value = LanguageManager.Get("{0}位以上", tier.needRank);
        ptTxt.Value = LanguageManager.Get("arenaNeededPoints", tier.needPt);
        ShowItem(tier.rewards);
        isSelfTxt.SetActive(IsSelf(tier));
    }

    private static bool IsSelf(MArenaAccumulationReward tier)
    {
        var better = tier.NextClassRewardData;
        var hasReachedBetter = better is not null && IsReached(better);
        return IsReached(tier) && !hasReachedBetter;
    }

    private static bool IsReached(MArenaAccumulationReward tier)
    {
        // Without a place, the player's rank is 0. But then they have no points either, and every tier needs some.
        var arena = ArenaManager.GetInstance();
        return arena.selfTotalPt >= tier.needPt && arena.selfRankNum <= tier.needRank;
    }

    private void ShowItem(string rewards)
    {
        var awards = rewards.Split('|');
        foreach (var (index, slot) in slots.Index())
        {
            var award = awards.ElementAtOrDefault(index) ?? "";
            slot.Owner.SetActive(award != "");
            if (award.Split('-') is [var type, var id, var count]) slot.SetItem(id.ToInt(), type.ToInt(), count.ToInt());
        }
    }
}
