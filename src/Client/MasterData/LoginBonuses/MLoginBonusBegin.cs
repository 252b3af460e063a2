/*
 * Decodes a day from eight cells. Unlike MDatedLoginBonus it has no start and end, so the cells of
 * the reward come two places earlier: its type is in cell 5 here, but in cell 7 there.
 */
namespace Yorunami.Client;

/// <summary>A day of the beginners' login calendar.</summary>
public sealed class MLoginBonusBegin : DataBase
{
    public int index { get; private set; }
    public string imageResourceName { get; private set; } = "";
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
        m_resource_type_id = row.Int(5);
        m_id = row.OptionalInt(6);
        reward_count = row.Int(7);
        cacheKey = id;
    }
}
