namespace Yorunami.Client;

/// <summary>A level that units can reach. The record's key is the level itself.</summary>
public sealed class MUnitLevel : MDataCache
{
    public int id { get; private set; }
    public int level { get; private set; }

    /// <summary>The total experience at which a unit reaches the next level.</summary>
    public int exp { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        level = row.Int(1);
        exp = row.Int(2);
        cacheKey = id;
    }
}
