namespace Yorunami.Client;

/// <summary>A link: a whole address, or a path that its user joins to a base address.</summary>
public sealed class MUrls : DataBase
{
    public string url { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        url = row[1];
        cacheKey = id;
    }
}
