namespace Yorunami.Client;

/// <summary>A class of the arena, in which a player rises by winning.</summary>
public sealed class MArenaClass : MDataCache
{
    public int arenaClass { get; private set; }
    public string description { get; private set; } = "";
    public string bannerImg { get; private set; } = "";
    public string imageResourceName { get; private set; } = "";
    public string imageResourceNameNext { get; private set; } = "";

    /// <summary>The class experience that a player needs to complete this class.</summary>
    public int maxExp { get; private set; }

    /// <summary>The experience that the team's leader gets for every fight, won or lost.</summary>
    public int topunitExpReward { get; private set; }

    public override void Decode(TableReader row)
    {
        arenaClass = row.Int(0);
        description = row[1];
        bannerImg = row[2];
        imageResourceName = row[3];
        imageResourceNameNext = row[4];
        maxExp = row.Int(5);
        topunitExpReward = row.Int(6);
        cacheKey = arenaClass;
    }
}
