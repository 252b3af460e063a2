namespace Yorunami.Client;

/// <summary>A link. It is a whole address, or a path to which whoever uses the link adds a base address.</summary>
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
