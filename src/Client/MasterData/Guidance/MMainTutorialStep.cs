namespace Yorunami.Client;

/// <summary>A page of a feature's guide. The pages of guide 3 have the ids 30 to 39, and so on.</summary>
public sealed class MMainTutorialStep : MDataCache
{
    public int id { get; private set; }
    public string description { get; private set; } = "";
    public string imageName { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        id = row.OptionalInt(0);
        description = row[1];
        imageName = row[2];
        cacheKey = id;
    }
}
