/*
 * Decodes the ten cells that the daily and the special calendar have in common, so both tables
 * must keep the same order of columns. The subclasses only give each calendar a class of its own,
 * which is the key under which LoadedTables stores a table.
 */
namespace Yorunami.Client;

/// <summary>A day of a login calendar that runs between two dates.</summary>
public abstract class MDatedLoginBonus : DataBase
{
    public int index { get; private set; }
    public string imageResourceName { get; private set; } = "";
    [AttName("start_time")] public string effectiveStartDt { get; private set; } = "";
    [AttName("end_time")] public string effectiveEndDt { get; private set; } = "";
    public int m_resource_type_id { get; private set; }
    public int m_id { get; private set; }
    [AttName("amount")] public int reward_count { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        index = row.Int(1);
        name = row[2];
        description = row[3];
        imageResourceName = row[4];
        effectiveStartDt = row[5];
        effectiveEndDt = row[6];
        m_resource_type_id = row.Int(7);
        // May be empty, unlike the cells around it.
        m_id = row.OptionalInt(8);
        reward_count = row.Int(9);
        cacheKey = id;
    }
}
