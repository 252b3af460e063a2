namespace Yorunami.Client;

/// <summary>
/// An enemy. <see cref="Decode"/> reads it from the enemy table. The values of a raid boss are in the row of its
/// <see cref="MRaidBoss"/> instead, where the columns fill the members of the same names.
/// </summary>
public sealed class MEnemy : DataBase
{
    /// <summary>
    /// The weight of a skill for which no table gives one. The higher the weight, the more often the enemy chooses the skill.
    /// </summary>
    public const float EvenWeight = 50;

    private const int SkillColumns = 3;

    [AttName("m_elemental_id")] public int mElementalId { get; private set; }
    public int lv { get; private set; }
    public int hp { get; private set; }
    public int attack { get; private set; }
    public int guard { get; private set; }
    public int magic { get; private set; }
    public int speed { get; private set; }
    public int resistant { get; private set; }
    public int luck { get; private set; }
    [AttName("drop_gold")] public int dropGold { get; private set; }
    [AttName("kill_reward_unit_exp")] public int killRewardUnitExp { get; private set; }
    [AttName("m_unit_structure_list_id")] public int structureId { get; private set; }

    // A raid boss has none of these three points.
    [AttName("attack_pos")] public Vector3 attackPos { get; private set; }
    [AttName("hit_pos")] public Vector3 hitPos { get; private set; }
    [AttName("fire_pos")] public Vector3 firePos { get; private set; }

    [AttName("image_resource_name")] public string imageResourceName { get; private set; } = "";

    /// <summary>Roughly the chance in per cent that the enemy's blows hit, before buffs and discs change it.</summary>
    [AttName("m_hit")] public int mHit { get; private set; } = 100;

    /// <summary>Whether the enemy can choose its target at random.</summary>
    public bool isRandomAI { get; private set; }

    [AttName("m_passive_skill_id_1")] public List<int> mPassiveSkillIds { get; private set; } = [];
    [AttName("m_active_skill_id_1")] public List<int> mActiveSkillIds { get; private set; } = [];

    /// <summary>The weights of the active skills, in the order of <see cref="mActiveSkillIds"/>.</summary>
    [AttName("m_active_skill_id_1_rate")] public List<float> mActiveSkillRates { get; private set; } = [];

    public MUnitStructureList? structureData => MasterDataManage.GetMasterData<MUnitStructureList>(structureId);

    // Only a raid boss has the members from here on.

    /// <summary>
    /// How many HP count as 100 per cent for effects that take or give a percentage of a raid boss's HP. If the number is 0, the
    /// boss's maximum counts.
    /// </summary>
    public int hp_for_effects { get; private set; }

    public int m_passive_skill_id_1 { get; private set; }
    public int m_passive_skill_id_2 { get; private set; }
    public int m_passive_skill_id_3 { get; private set; }
    public int m_active_skill_id_1 { get; private set; }
    public int m_active_skill_id_2 { get; private set; }
    public int m_active_skill_id_3 { get; private set; }
    public int m_active_skill_id_1_rate { get; private set; }
    public int m_active_skill_id_2_rate { get; private set; }
    public int m_active_skill_id_3_rate { get; private set; }
    public string? dropDisc { get; private set; }
    public int dropDiscRate { get; private set; }
    public int dropMItemId { get; private set; }
    public int dropItemRate { get; private set; }
    public int dropCrystal { get; private set; }
    public int dropCrystalRate { get; private set; }
    public int dropMUnitId { get; private set; }
    public int dropUnitRate { get; private set; }
    public int dropGachapt { get; private set; }
    public int dropGachaptRate { get; private set; }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mElementalId = row.Int(3);
        lv = row.Int(4);
        hp = row.Int(5);
        attack = row.Int(6);
        guard = row.Int(7);
        magic = row.Int(8);
        speed = row.Int(9);
        resistant = row.Int(10);
        luck = row.Int(11);
        dropGold = row.OptionalInt(18);
        killRewardUnitExp = row.OptionalInt(19);
        structureId = row.OptionalInt(20);
        attackPos = row.Triple(21);
        hitPos = row.Triple(22);
        firePos = row.Triple(23);
        imageResourceName = row[24];
        mHit = row.Int(25);
        isRandomAI = row.OptionalNumberFlag(26);
        mPassiveSkillIds = SkillIds(row, 12);
        mActiveSkillIds = SkillIds(row, 15);
        mActiveSkillRates = [Weight(row, 27), Weight(row, 28), Weight(row, 29)];
    }

    public List<MSkillData> GetSkills()
    {
        var actives = mActiveSkillIds.Select(skill => MasterDataManage.GetMasterData<MActiveSkill>(skill));
        var passives = mPassiveSkillIds.Select(skill => MasterDataManage.GetMasterData<MPassiveSkill>(skill));
        return [.. actives.OfType<MSkillData>(), .. passives.OfType<MSkillData>()];
    }

    /// <summary>
    /// The weight of a skill when the enemy chooses one. It is <see cref="EvenWeight"/> if the enemy has no weights at all, or if
    /// the skill isn't one of its own. If there are weights, but too few for this skill, it is 0.
    /// </summary>
    public float RateOf(MSkillData skill)
    {
        int place = mActiveSkillIds.IndexOf(skill.id);
        if (place < 0 || mActiveSkillRates.Count == 0) return EvenWeight;
        return mActiveSkillRates.ElementAtOrDefault(place);
    }

    /// <summary>
    /// Fills the lists of skills and weights of a raid boss from the members that its row has filled. Ids and weights of 0 are
    /// left out.
    /// </summary>
    internal void ListBoundSkills()
    {
        mPassiveSkillIds = NonZero(m_passive_skill_id_1, m_passive_skill_id_2, m_passive_skill_id_3);
        mActiveSkillIds = NonZero(m_active_skill_id_1, m_active_skill_id_2, m_active_skill_id_3);
        mActiveSkillRates = [.. NonZero(m_active_skill_id_1_rate, m_active_skill_id_2_rate, m_active_skill_id_3_rate)];
    }

    private static List<int> NonZero(params List<int> values) => values.FindAll(value => value != 0);

    private static float Weight(TableReader row, int column) => column < row.ColumnCount ? row.Float(column) : 0;

    private static List<int> SkillIds(TableReader row, int firstColumn)
    {
        var ids = new List<int>();
        for (int column = firstColumn; column < firstColumn + SkillColumns; column++)
        {
            if (!row.IsEmpty(column)) ids.Add(row.Int(column));
        }

        return ids;
    }
}
