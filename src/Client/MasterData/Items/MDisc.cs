namespace Yorunami.Client;

public sealed class MDisc : DataBase
{
    public EDiscType type { get; private set; }
    public int mSkillId { get; private set; }
    public string value { get; private set; } = "";
    public EValueType valueType { get; private set; }

    public EDiscTargetType valueTarget { get; private set; }
    public int sellPrice { get; private set; }
    public int rarity { get; private set; }
    public int mBuffId { get; private set; }
    public string imageResourceName { get; private set; } = "";

    /// <summary>The id of the disc's genre.</summary>
    public int m_disc_system_id { get; private set; }

    public MDiscSystem? discSystem => field ??= MasterDataManage.GetMasterData<MDiscSystem>(m_disc_system_id);

    /// <summary>The description up to the first wide space. Behind that comes the disc's story.</summary>
    public string Effect => description.Split('\u3000')[0].TrimEnd('。');

    public string Story => description.Split('\u3000', 2).ElementAtOrDefault(1) ?? "";

    /// <summary>
    /// The skill that the disc gives to its wearer, or null for a disc that raises a stat or strengthens a skill.
    /// </summary>
    public MSkillData? GrantedSkill => type switch
    {
        EDiscType.ACTIVE_SKILL => MasterDataManage.GetMasterData<MActiveSkill>(mSkillId),
        EDiscType.PASSIVE_SKILL => MasterDataManage.GetMasterData<MPassiveSkill>(mSkillId),
        _ => null,
    };

    /// <summary>
    /// The wearer's attack or magic if the disc raises it, or else the stat from which the disc's skill computes its power. It is
    /// unknown if there is neither.
    /// </summary>
    public EDependType PowerStat => (type, valueTarget) switch
    {
        (EDiscType.UNIT_UP, EDiscTargetType.ATTACK) => EDependType.ATTACK,
        (EDiscType.UNIT_UP, EDiscTargetType.MAGIC) => EDependType.MAGIC,
        _ => GrantedSkill?.PowerStat ?? EDependType.UNKNOWN,
    };

    public string ValueTargetStr => valueTarget switch
    {
        EDiscTargetType.MAXHP => "HP",
        EDiscTargetType.ATTACK => LanguageManager.Get("gongji"),
        EDiscTargetType.DEFENSE => LanguageManager.Get("fangyu"),
        EDiscTargetType.MAGIC => LanguageManager.Get("moli"),
        EDiscTargetType.SPEED => LanguageManager.Get("shudu"),
        EDiscTargetType.LUCK => LanguageManager.Get("luck"),
        EDiscTargetType.RESISTANT => LanguageManager.Get("resistant"),
        _ => "",
    };

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        type = (EDiscType)row.Int(3);
        mSkillId = row.OptionalInt(4);
        value = row[5];
        valueType = (EValueType)row.OptionalInt(6);
        valueTarget = (EDiscTargetType)row.OptionalInt(7);
        sellPrice = row.OptionalInt(8);
        rarity = row.OptionalInt(9);
        mBuffId = row.OptionalInt(10);
        imageResourceName = row[11];
        m_disc_system_id = row.Int(12);
    }

    /// <summary>
    /// How much the disc adds to what it raises. If the table has a range or a list, one number of it is picked, and is always
    /// the same for a unit.
    /// </summary>
    public float GetCalculateValue(int unitId, float baseValue) => valueType switch
    {
        EValueType.DECIMAL => TypedValue.Decimal(value) * baseValue / 100,
        EValueType.INTEGER => TypedValue.Integer(value),
        EValueType.INTEGER_RANGE => TypedValue.FromRange(value, seed: unitId + id),
        EValueType.ARRAY => TypedValue.Decimal(TypedValue.FromList(value, seed: unitId + id)),
        _ => 0,
    };

    public T GetCalculateValue<T>(int unitId, float baseValue) where T : INumber<T> =>
        TypedValue.As<T>(GetCalculateValue(unitId, baseValue));
}
