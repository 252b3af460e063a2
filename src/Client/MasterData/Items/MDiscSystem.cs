namespace Yorunami.Client;

/// <summary>
/// A family of discs. A disc in a linked slot can form a chain with its neighbours, which strengthens their skills. The family
/// says with which neighbours.
/// </summary>
public sealed class MDiscSystem : DataBase
{
    public string memo { get; private set; } = "";
    public string image_resource_name { get; private set; } = "";

    /// <summary>The kind of active skills with which the family's discs form chains, or 7 for all kinds.</summary>
    public int effectType { get; private set; }

    /// <summary>Whether discs of this family may not be linked to one another.</summary>
    public bool is_chain_repeat_validate { get; private set; }

    public int m_disc_system_id => id;

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        memo = row[1];
        image_resource_name = row[2];
        effectType = row.Int(4);
        cacheKey = id;
        is_chain_repeat_validate = row.Int(3) != 0;
    }
}
