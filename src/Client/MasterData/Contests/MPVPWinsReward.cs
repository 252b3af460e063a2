/*
 * Links a number of wins to the id of a reward.
 */
namespace Yorunami.Client;

public sealed class MPVPWinsReward : MDataCache
{
    public int id { get; private set; }
    public int wins { get; private set; }
    public int mRewardId { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        wins = row.Int(1);
        mRewardId = row.Int(2);
        // The key is the row's id, not wins.
        cacheKey = id;
    }
}
