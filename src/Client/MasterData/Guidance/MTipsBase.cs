namespace Yorunami.Client;

/// <summary>Something that the loading screen shows for a while.</summary>
public abstract class MTipsBase : DataBase
{
    [AttName("name")] public string tipsName { get; private set; } = "";
    public EMTipsType type { get; private set; }

    /// <summary>How many seconds the entry is shown.</summary>
    public int durationTime { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        tipsName = row[1];
        type = (EMTipsType)row.Int(2);
        durationTime = row.Int(3);
        cacheKey = id;
    }
}
