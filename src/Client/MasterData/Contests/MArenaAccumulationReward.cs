namespace Yorunami.Client;

/// <summary>An arena reward for points and ranking. The id of the next higher reward is one less.</summary>
public sealed class MArenaAccumulationReward : MDataCache
{
    public int id { get; private set; }
    public int needPt { get; private set; }
    public int needRank { get; private set; }
    public string rewards { get; private set; } = "";

    public MArenaAccumulationReward? NextClassRewardData => MasterDataManage.GetMasterData<MArenaAccumulationReward>(id - 1);

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        needPt = row.Int(1);
        needRank = row.Int(2);
        rewards = row[3];
        cacheKey = id;
    }
}
