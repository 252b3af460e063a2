namespace Yorunami.Client;

/// <summary>One row of the week's win rewards.</summary>
public sealed class PVPShowRewardData
{
    public int mRewardId { get; set; }
    public int rewardIndex { get; set; }
    public int type { get; set; }
    public int mId { get; set; }
    public int num { get; set; }
    public bool isRare { get; set; }

    /// <summary>The wins that it takes.</summary>
    public int winPt { get; set; }

    public MReward? mRewardData => field ??= MasterDataManage.GetMasterData<MReward>(mRewardId);

    public void CopyTo(MRewardDetail detail) => (mRewardId, rewardIndex, type, mId, num, isRare) =
        (detail.mRewardId, detail.rewardIndex, detail.type, detail.mId, detail.num, detail.isRare);

    public void CopyTo(MPVPWinsReward reward) => winPt = reward.wins;
}
