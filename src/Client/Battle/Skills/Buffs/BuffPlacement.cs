namespace Yorunami.Client;

/// <summary>
/// Lays a skill's buffs on a unit. The buffs that the unit already carries may refuse a new buff. A new buff may also lengthen or
/// replace them.
/// </summary>
public static class BuffPlacement
{
    public static void Lay(EffectContainer skill, BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        var unit = defender.unitLogic;
        foreach (var record in skill.GetEffects())
        {
            if (CheckRejectedSEffect(record, unit)) continue;

            var hasLengthenedAnother = CheckCumulativeBuff(record, unit);
            if (hasLengthenedAnother) continue;

            CheckReplaceBuff(record, unit);
            BuffFactory.Create(record)?.Install(attacker, defender);
        }
    }

    public static bool CheckRejectedSEffect(MAttachBuff record, UnitLogic unit) =>
        unit.GetAllBuffs().Exists(carried => carried.mAttachBuff.mAttackBuffRejectedList.Exists(rule => Refuses(rule, record)));

    /// <summary>
    /// Adds the new buff's duration to a buff of the same category, if the record says so and the unit carries such a buff.
    /// Returns whether a buff was lengthened.
    /// </summary>
    public static bool CheckCumulativeBuff(MAttachBuff record, UnitLogic unit)
    {
        if (!record.isCumulative || unit.FindBuff(record) is not { } carried) return false;
        carried.executeValue += record.executeValue;
        carried.RefreshUIShow();
        return true;
    }

    public static void CheckReplaceBuff(MAttachBuff record, UnitLogic unit)
    {
        foreach (var rule in record.mAttackBuffReplaceList)
        {
            var values = rule.GetReplaceValue();
            foreach (var carried in unit.GetAllBuffs().Where(buff => IsNamedBy(rule.replaceTarget, values, buff.mAttachBuff)))
                carried.Unstall(turn: null);
        }
    }

    private static bool Refuses(MAttackBuffRejected rule, MAttachBuff record)
    {
        var values = rule.GetRejectedValue();
        if (rule.rejectedTarget != EBuffConditionTarget.BUFF_TYPE) return IsNamedBy(rule.rejectedTarget, values, record);

        // The rule refuses all gains or all debuffs.
        return record.buffCategory is { } category && values.Contains(category.buffType);
    }

    internal static bool IsNamedBy(EBuffConditionTarget target, int[] values, MAttachBuff record) => target switch
    {
        EBuffConditionTarget.BUFF_ID => values.Contains(record.id),
        EBuffConditionTarget.BUFF_CATEGORY => values.Contains(record.mAttachEffectCategoryId),
        _ => false,
    };
}
