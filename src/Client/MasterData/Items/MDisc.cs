namespace Yorunami.Client;

/// <summary>A disc: the equipment that units wear.</summary>
public sealed class MDisc : DataBase
{
    public EDiscType type { get; private set; }
    public int mSkillId { get; private set; }
    public string value { get; private set; } = "";

    /// <summary>1 per cent of a base value, 2 a whole number, 3 a range, 4 a list.</summary>
    public int valueType { get; private set; }

    public EDiscTargetType valueTarget { get; private set; }
    public int sellPrice { get; private set; }
    public int rarity { get; private set; }
    public int mBuffId { get; private set; }
    public string imageResourceName { get; private set; } = "";
    public int m_disc_system_id { get; private set; }

    public MDiscSystem? discSystem => field ??= MasterDataManage.GetMasterData<MDiscSystem>(m_disc_system_id);

    /// <summary>The description up to its first wide space: what the disc does.</summary>
    public string Effect => description.Split('\u3000')[0].TrimEnd('。');

    /// <summary>The rest of the description, if any.</summary>
    public string Story => description.Split('\u3000', 2).ElementAtOrDefault(1) ?? "";

    /// <summary>The skill that wearing the disc gives; none for a disc that raises a stat or strengthens a skill.</summary>
    public MSkillData? GrantedSkill => type switch
    {
        EDiscType.ACTIVE_SKILL => MasterDataManage.GetMasterData<MActiveSkill>(mSkillId),
        EDiscType.PASSIVE_SKILL => MasterDataManage.GetMasterData<MPassiveSkill>(mSkillId),
        _ => null,
    };

    /// <summary>The attack or the magic of its wearer, if it raises that or has a skill that goes by it.</summary>
    public EDependType Power => (type, valueTarget) switch
    {
        (EDiscType.UNIT_UP, EDiscTargetType.ATTACK) => EDependType.ATTACK,
        (EDiscType.UNIT_UP, EDiscTargetType.MAGIC) => EDependType.MAGIC,
        _ => GrantedSkill?.Power ?? EDependType.UNKNOWN,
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
        valueType = row.OptionalInt(6);
        valueTarget = (EDiscTargetType)row.OptionalInt(7);
        sellPrice = row.OptionalInt(8);
        rarity = row.OptionalInt(9);
        mBuffId = row.OptionalInt(10);
        imageResourceName = row[11];
        m_disc_system_id = row.Int(12);
    }

    /// <summary>The disc's strength. A range or a list gives one unit the same value every time, on every device.</summary>
    public float GetCalculateValue(int unitId, float baseValue) => (EValueType)valueType switch
    {
        EValueType.DECIMAL => TypedValue.Decimal(value) * baseValue / 100,
        EValueType.INTEGER => TypedValue.Integer(value),
        EValueType.INTEGER_RANGE => TypedValue.FromRange(value, unitId + id),
        EValueType.ARRAY => TypedValue.Decimal(TypedValue.FromList(value, unitId + id)),
        _ => 0,
    };

    public T GetCalculateValue<T>(int unitId, float baseValue) where T : INumber<T> =>
        TypedValue.As<T>(GetCalculateValue(unitId, baseValue));
}
