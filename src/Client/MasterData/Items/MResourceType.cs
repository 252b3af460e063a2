namespace Yorunami.Client;

/// <summary>
/// A kind of reward. Units, discs and items have records of their own; every other kind is a currency or counter.
/// </summary>
public sealed class MResourceType : MDataCache
{
    public const int Unit = 10, Disc = 20, Item = 30;

    public int id { get; private set; }
    public string description { get; private set; } = "";
    public string imageResourceName { get; private set; } = "";
    public string name { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        description = row.MultilineText(1);
        imageResourceName = row[2];
        name = row[3];
        cacheKey = id;
    }
}
