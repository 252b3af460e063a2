/*
 * Pairs a count of invited players with one resource type, id and amount, read from the first six
 * cells of a row.
 */
namespace Yorunami.Client;

/// <summary>The reward for having invited a number of players.</summary>
public sealed class MinvitationRule : MDataCache
{
    public int id { get; private set; }
    public string name { get; private set; } = "";
    public int invited_number { get; private set; }
    [AttName("m_resource_type_id")] public int m_resource_type_id_reward { get; private set; }
    public int m_id { get; private set; }
    public int amount { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        name = row[1];
        invited_number = row.Int(2);
        m_resource_type_id_reward = row.Int(3);
        m_id = row.Int(4);
        amount = row.Int(5);
        // Rules are keyed by id, so finding one by invited_number takes a search through the
        // table.
        cacheKey = id;
    }
}
