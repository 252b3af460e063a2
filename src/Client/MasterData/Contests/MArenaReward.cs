namespace Yorunami.Client;

/// <summary>The reward of an arena class. The records of this table are found by class, not by id.</summary>
public sealed class MArenaReward : MDataCache
{
    public int id { get; private set; }
    public int arenaClass { get; private set; }
    public int mResourceTypeId { get; private set; }
    public int mId { get; private set; }
    public int amount { get; private set; }

    /// <summary>The higher this weight, the more often a victory brings this reward.</summary>
    public int appearance { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        arenaClass = row.Int(1);
        mResourceTypeId = row.Int(2);
        mId = row.OptionalInt(3);
        amount = row.Int(4);
        appearance = row.Int(5);
        cacheKey = arenaClass;
    }
}
