namespace Yorunami.Client;

/// <summary>A row in the table of rewards for this week's wins.</summary>
public sealed class PVPShowRewardData
{
    public int mRewardId { get; set; }
    public int rewardIndex { get; set; }
    public int type { get; set; }
    public int mId { get; set; }
    public int num { get; set; }
    public bool isRare { get; set; }

    /// <summary>How many wins in a week bring this reward.</summary>
    public int winPt { get; set; }

    public MReward? mRewardData => field ??= MasterDataManage.GetMasterData<MReward>(mRewardId);

    /// <summary>Despite its name, this copies the values of a reward into this row, and not out of it.</summary>
    public void CopyTo(MRewardDetail detail)
    {
        mRewardId = detail.mRewardId;
        rewardIndex = detail.rewardIndex;
        type = detail.type;
        mId = detail.mId;
        num = detail.num;
        isRare = detail.isRare;
    }

    /// <summary>Despite its name, this copies the number of wins for a reward into this row, and not out of it.</summary>
    public void CopyTo(MPVPWinsReward reward) => winPt = reward.wins;
}
