/*
 * Reads a resource type, an item id and a count for one timeIndex from a table row by column
 * position.
 */
namespace Yorunami.Client;

/// <summary>What the night stall gives away at one of its times of day.</summary>
public sealed class MGaybar : DataBase
{
    public int timeIndex { get; private set; }
    public string novraName { get; private set; } = "";
    [AttName("m_resource_type_id")] public int mResourceType { get; private set; }
    [AttName("m_id")] public int itemId { get; private set; }
    [AttName("amount")] public int count { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        timeIndex = row.Int(1);
        novraName = row[2];
        mResourceType = row.Int(3);
        itemId = row.Int(4);
        count = row.Int(5);
        // The key is the row's id and not timeIndex, so several records can share one time of day.
        cacheKey = id;
    }
}
