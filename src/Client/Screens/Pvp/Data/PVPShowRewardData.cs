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

    /// <summary>Copies a reward's values into this row, and not out of it.</summary>
    public void CopyTo(MRewardDetail source)
    {
        mRewardId = source.mRewardId;
        rewardIndex = source.rewardIndex;
        type = source.type;
        mId = source.mId;
        num = source.num;
        isRare = source.isRare;
    }

    /// <inheritdoc cref="CopyTo(MRewardDetail)"/>
    public void CopyTo(MPVPWinsReward source) => winPt = source.wins;
}
