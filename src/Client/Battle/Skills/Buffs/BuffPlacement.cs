namespace Yorunami.Client;

/// <summary>Whether a new buff is refused by a unit, lengthens one that it has, or throws older ones out.</summary>
public static class BuffPlacement
{
    public static void Lay(EffectContainer skill, BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        var unit = defender.unitLogic;
        foreach (var record in skill.GetEffects())
        {
            if (CheckRejectedSEffect(record, unit) || CheckCumulativeBuff(record, unit)) continue;
            CheckReplaceBuff(record, unit);
            BuffFactory.Create(record)?.Install(attacker, defender);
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
    public static void CheckReplaceBuff(MAttachBuff record, UnitLogic unit)
    {
        foreach (var rule in record.mAttackBuffReplaceList)
        {
            var values = rule.GetReplaceValue();
            foreach (var carried in unit.GetAllBuffs().Where(buff => Names(rule.replaceTarget, values, buff.mAttachBuff)))
                carried.Unstall(null);
        }
    }

    /// <summary>A rule's values name the buff by its id or by its category.</summary>
    internal static bool Names(EBuffConditionTarget target, int[] values, MAttachBuff record) => target switch
    {
        EBuffConditionTarget.BUFF_ID => values.Contains(record.id),
        EBuffConditionTarget.BUFF_CATEGORY => values.Contains(record.mAttachEffectCategoryId),
        _ => false,
    };
}
