namespace Yorunami.Client;

/// <summary>
/// A genre of discs, such as rock. The genre of a remix says which skills the remix can strengthen.
/// </summary>
public sealed class MDiscSystem : DataBase
{
    public string memo { get; private set; } = "";
    public string image_resource_name { get; private set; } = "";

    /// <summary>
    /// Which active skills a remix of this genre can strengthen: 1 for attacks, 2 for healing, 3 for buffs, 4 for debuffs, 7 for
    /// all. Other numbers stand for two of these kinds, or for none.
    /// </summary>
    public int effectType { get; private set; }

    /// <summary>Whether discs of this genre may not be linked to one another.</summary>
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
