namespace Yorunami.Client;

/// <summary>A login bonus that comes as a package. There are none, since no asset holds this table.</summary>
public sealed class MLoginBonusPackage : DataBase
{
    public int mResourceTypeId { get; private set; }
    public int mId { get; private set; }
    public int rewardCount { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        mResourceTypeId = row.Int(1);
        mId = row.OptionalInt(2);
        rewardCount = row.Int(3);
        cacheKey = id;
    }
}
