namespace Yorunami.Client;

/// <summary>An arena reward for class and ranking. The id of the next higher reward is one less.</summary>
public sealed class MArenaTopReward : MDataCache
{
    public int id { get; private set; }
    public int needClass { get; private set; }
    public int needRank { get; private set; }
    public string rewards { get; private set; } = "";

    public MArenaClass? needClassData => field ??= MasterDataManage.GetMasterData<MArenaClass>(needClass);
    public MArenaTopReward? NextClassRewardData => MasterDataManage.GetMasterData<MArenaTopReward>(id - 1);

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        needClass = row.Int(1);
        needRank = row.Int(2);
        rewards = row[3];
        cacheKey = id;
    }
}
