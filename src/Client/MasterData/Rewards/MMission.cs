namespace Yorunami.Client;

public abstract class MMission : DataBase
{
    public int Id => id;
    public string Name => name;
    public string Description => description;

    /// <summary>The number of the chain to which the mission belongs. The missions of a chain follow one another.</summary>
    public int Index { get; private set; }

    /// <summary>The mission's level, which is shown as "Lv. 3", for example. Daily missions have none, and this is 0.</summary>
    public int Star { get; protected set; }

    /// <summary>The id of what the server counts for the mission, such as battles that were won.</summary>
    [AttName("counter")] public int Need_achievement_resource_type { get; private set; }

    [AttName("count")] public int Need_achievement_resource_count { get; private set; }

    [AttName("m_resource_type_id_1")] public int Reward_resource_type1 { get; private set; }
    [AttName("m_id_1")] public int Reward_resource_m_id1 { get; private set; }
    [AttName("amount_1")] public int Reward_resource_type1_count { get; private set; }
    [AttName("m_resource_type_id_2")] public int Reward_resource_type2 { get; private set; }
    [AttName("m_id_2")] public int Reward_resource_m_id2 { get; private set; }
    [AttName("amount_2")] public int Reward_resource_type2_count { get; private set; }
    public bool IsDisplayProgressBar { get; private set; } = true;

    protected void DecodeMission(TableReader row, int goalColumn)
    {
        Index = row.Int(3);
        Need_achievement_resource_type = row.Int(goalColumn);
        Need_achievement_resource_count = row.Int(goalColumn + 1);
        Reward_resource_type1 = row.OptionalInt(goalColumn + 2);
        Reward_resource_m_id1 = row.OptionalInt(goalColumn + 3);
        Reward_resource_type1_count = row.OptionalInt(goalColumn + 4);
        Reward_resource_type2 = row.OptionalInt(goalColumn + 5);
        Reward_resource_m_id2 = row.OptionalInt(goalColumn + 6);
        Reward_resource_type2_count = row.OptionalInt(goalColumn + 7);
        IsDisplayProgressBar = row.TextFlag(goalColumn + 8);
    }
}
