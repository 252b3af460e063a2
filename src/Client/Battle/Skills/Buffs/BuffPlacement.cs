namespace Yorunami.Client;

/// <summary>
/// Whether a new buff is refused by a unit, lengthens one that it has, or throws older ones out. A weaker one never throws out
/// a stronger one that lasts.
/// </summary>
public static class BuffPlacement
{
    public static void Lay(IEnumerable<MAttachBuff> effects, BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        var unit = defender.unitLogic;
        foreach (var record in effects)
        {
            if (CheckRejectedSEffect(record, unit) || CheckCumulativeBuff(record, unit)
                || BuffFactory.Create(record) is not { } buff)
            {
                continue;
            }

            buff.mHeroLogic = unit;
            if (!ReplacedBy(record, unit).Exists(carried => carried.Outdoes(buff)))
            {
                CheckReplaceBuff(record, unit);
                buff.Install(attacker, defender);
            }
        }
    }

    /// <summary>A buff that the unit carries refuses the new one.</summary>
    public static bool CheckRejectedSEffect(MAttachBuff record, UnitLogic unit) => unit.GetAllBuffs()
        .SelectMany(carried => carried.mAttachBuff.mAttackBuffRejectedList)
        .Any(rule => rule.rejectedTarget == EBuffConditionTarget.BUFF_TYPE
            ? record.buffCategory is { } category && rule.GetRejectedValue().Contains(category.buffType)
            : Names(rule.rejectedTarget, rule.GetRejectedValue(), record));

    /// <summary>Adds the new buff's duration to one of its category, if it is of those that stack.</summary>
    public static bool CheckCumulativeBuff(MAttachBuff record, UnitLogic unit)
    {
        if (!record.isCumulative || unit.FindBuff(record) is not { } carried) return false;
        carried.executeValue += record.executeValue;
        carried.RefreshUIShow();
        return true;
    }

    /// <summary>Ends the buffs that the new one replaces.</summary>
    public static void CheckReplaceBuff(MAttachBuff record, UnitLogic unit) =>
        ReplacedBy(record, unit).ForEach(carried => carried.Unstall(null));

    private static List<BuffLogic> ReplacedBy(MAttachBuff record, UnitLogic unit) =>
    [
        .. record.mAttackBuffReplaceList.SelectMany(rule =>
            unit.GetAllBuffs().Where(buff => Names(rule.replaceTarget, rule.GetReplaceValue(), buff.mAttachBuff))),
    ];

    /// <summary>A rule's values name the buff by its id or by its category.</summary>
    internal static bool Names(EBuffConditionTarget target, int[] values, MAttachBuff record) => target switch
    {
        EBuffConditionTarget.BUFF_ID => values.Contains(record.id),
        EBuffConditionTarget.BUFF_CATEGORY => values.Contains(record.mAttachEffectCategoryId),
        _ => false,
    };
}
