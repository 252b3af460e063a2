namespace Yorunami.Client;

/// <summary>
/// A buff's strength, timing and conditions. If the table has several rows for a buff, all but the first only add rules for
/// replacing and refusing other buffs.
/// </summary>
public sealed class MAttachBuff : DataBase
{
    private const int Debuff = 2;

    [AttName("m_attach_buff_category_id")] public int mAttachEffectCategoryId { get; private set; }
    public int mElementalId { get; private set; }

    /// <summary>The chance in per cent that the buff acts when it is due.</summary>
    public int incidentRate { get; private set; }

    public EValueType valueType { get; private set; }

    /// <summary>The buff's strength. <see cref="valueType"/> says how the text is read.</summary>
    public string value { get; private set; } = "";

    /// <summary>The time before the buff begins, in milliseconds or turns, as <see cref="startType"/> says.</summary>
    public int startValue { get; private set; }
    public EStartType startType { get; private set; }

    /// <summary>The time for which the buff lasts, in milliseconds or turns, as <see cref="executeType"/> says.</summary>
    public int executeValue { get; private set; }
    public EExecuteType executeType { get; private set; }

    /// <summary>The time between two actions of the buff, in milliseconds or turns, as <see cref="continueType"/> says.</summary>
    public int continueValue { get; private set; }
    public EContinueType continueType { get; private set; }

    /// <summary>After how many actions the buff is removed.</summary>
    public int workNumber { get; private set; }

    public int mEffectId { get; private set; }
    public string sound { get; private set; } = "";
    public EBuffConditionType conditionType { get; private set; }

    /// <summary>Whether a second buff of the same category makes the first one last longer instead of being added.</summary>
    public bool isCumulative { get; private set; }

    /// <summary>Whether the buff's name is shown over its holder when the holder gets it.</summary>
    public bool startIsShowName { get; private set; }

    /// <summary>Whether the buff's name is shown over its holder each time the buff acts.</summary>
    public bool executeIsShowName { get; private set; }

    public EBuffConditionTarget conditionTarget { get; private set; }
    public string? conditionValue { get; private set; }

    /// <summary>Which buffs of the holder are removed when it gets this one.</summary>
    public List<MAttackBuffReplace> mAttackBuffReplaceList { get; } = [];

    /// <summary>Which buffs the holder can't get while it has this one.</summary>
    public List<MAttackBuffRejected> mAttackBuffRejectedList { get; } = [];

    public MAttachBuffCategory? buffCategory =>
        field ??= MasterDataManage.GetMasterData<MAttachBuffCategory>(mAttachEffectCategoryId);

    public bool isDebuff => RequiredCategory.buffType == Debuff;
    public EComputingTimeType computingTimeType => RequiredCategory.computingTimeType;

    /// <summary>
    /// Whether the buff acts only once, at the moment that its category says, instead of running for some time. A duration of 1
    /// counts as none.
    /// </summary>
    public bool isExeImmediately => startValue <= 0 && executeValue <= 1 && continueValue < 1;

    private MAttachBuffCategory RequiredCategory =>
        buffCategory ?? MasterDataManage.Require<MAttachBuffCategory>(mAttachEffectCategoryId);

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mAttachEffectCategoryId = row.Int(3);
        mElementalId = row.Int(4);
        incidentRate = row.Int(5);
        valueType = (EValueType)row.Int(6);
        value = row[7];
        startValue = row.Int(8);
        startType = (EStartType)row.Int(9);
        executeValue = row.Int(10);
        executeType = (EExecuteType)row.Int(11);
        continueValue = row.Int(12);
        continueType = (EContinueType)row.Int(13);
        workNumber = row.Int(14);
        mEffectId = row.OptionalInt(15);
        sound = row[16];
        conditionType = (EBuffConditionType)row.Int(17);
        isCumulative = row.TextFlag(20);
        startIsShowName = row.NumberFlag(25);
        executeIsShowName = row.NumberFlag(26);
        if (conditionType != EBuffConditionType.UNKNOW)
        {
            conditionTarget = (EBuffConditionTarget)row.Int(18);
            conditionValue = row[19];
        }

        do
            DecodeRules(row);
        while (row.ReadContinuation());
    }

    /// <summary>
    /// The buff's strength on a unit, negative for a debuff. A decimal value is a percentage of <paramref name="baseValue"/>. If
    /// the table has a range or a list, one number of it is picked, and is always the same for a unit.
    /// </summary>
    public float GetCalculateValue(int unitId, float baseValue)
    {
        float strength = valueType switch
        {
            EValueType.DECIMAL => TypedValue.Decimal(value) * baseValue / 100,
            EValueType.INTEGER => TypedValue.Integer(value),
            EValueType.INTEGER_RANGE => TypedValue.FromRange(value, seed: unitId + id),
            EValueType.ARRAY => TypedValue.Integer(TypedValue.FromList(value, seed: unitId + id)),
            _ => 0,
        };
        return isDebuff ? -strength : strength;
    }

    public T GetCalculateValue<T>(int unitId, float baseValue) where T : INumber<T> =>
        TypedValue.As<T>(GetCalculateValue(unitId, baseValue));

    public int[] GetConditionValue() => conditionValue is null ? [] : TypedValue.Integers(conditionValue);

    private void DecodeRules(TableReader row)
    {
        int replaced = row.Int(21);
        if (replaced != 0) mAttackBuffReplaceList.Add(new MAttackBuffReplace((EBuffConditionTarget)replaced, row[22]));
        int rejected = row.Int(23);
        if (rejected != 0) mAttackBuffRejectedList.Add(new MAttackBuffRejected((EBuffConditionTarget)rejected, row[24]));
    }
}
