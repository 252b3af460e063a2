namespace Yorunami.Client;

/// <summary>One unit level, keyed by its number.</summary>
public sealed class MUnitLevel : MDataCache
{
    public int id { get; private set; }
    public int level { get; private set; }

    /// <summary>The total experience at which a unit leaves this level.</summary>
    public int exp { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        level = row.Int(1);
        exp = row.Int(2);
        cacheKey = id;
    }
}
