/*
 * Describes one item of a reward: mRewardId ties the record to its MReward, and several records
 * can share that number because the key is the record's own id.
 */
namespace Yorunami.Client;

public sealed class MRewardDetail : DataBase
{
    public int mRewardId { get; private set; }
    public int rewardIndex { get; private set; }
    [AttName("m_resource_type_id")] public int type { get; private set; }
    public int mId { get; private set; }
    [AttName("amount")] public int num { get; private set; }
    public bool isRare { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        mRewardId = row.Int(1);
        rewardIndex = row.Int(2);
        type = row.Int(3);
        // Unlike the row's other numbers, this id is read as optional.
        mId = row.OptionalInt(4);
        num = row.Int(5);
        isRare = row.NumberFlag(6);
        cacheKey = id;
    }
}
