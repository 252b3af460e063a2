namespace Yorunami.Client;

public sealed class MPlayerRank : MDataCache
{
    public int rank { get; private set; }

    /// <summary>The total experience at which a player reaches the next rank.</summary>
    public int exp { get; private set; }

    /// <summary>The highest stamina that a player of this rank can regain.</summary>
    [AttName("mission_en")] public int missEn { get; private set; }

    public override void Decode(TableReader row)
    {
        rank = row.Int(0);
        exp = row.Int(1);
        missEn = row.Int(2);
        cacheKey = rank;
    }
}
