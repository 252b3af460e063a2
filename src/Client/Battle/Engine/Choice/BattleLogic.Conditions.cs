namespace Yorunami.Client;

// The conditions that the tables set for skills. A unit that acts by itself uses a skill only while its condition holds. The
// player isn't bound by the conditions. If the table gives a range for a condition's limit, each unit has its own limit in it.
public static partial class BattleLogic
{
    private static BattleContext Context => BattleManage.Running.battleContext;

    public static bool CheckSkillCondition(UnitLogic unit, MActiveSkill skill) => skill.conditionType switch
    {
        ESkillConditionType.DIE => CheckNeedRevive(unit, skill),
        ESkillConditionType.HP => CheckNeedAddHp(unit, skill),
        ESkillConditionType.FREND_DEBUFF => CheckFrendDebuff(unit, skill),
        ESkillConditionType.RIVEL_BUFF => CheckRivalBuff(unit, skill),
        _ => true,
    };

    /// <summary>Whether the skill's added weight counts now.</summary>
    public static bool CheckBoostSkil(UnitLogic unit, MActiveSkill skill) => CheckSkillCondition(unit, skill);

    public static bool CheckNeedRevive(UnitLogic unit, MActiveSkill skill) =>
        GetTargets(unit, skill).Exists(other => other.IsDead);

    /// <summary>Whether the skill raises the dead, but nobody is dead yet.</summary>
    public static bool IsForNobodyYet(UnitLogic unit, MSkillData skill) =>
        skill is MActiveSkill { targetType: ESkillTargetType.DEATH_FRIEND } revival && !CheckNeedRevive(unit, revival);

    public static bool CheckNeedAddHp(UnitLogic unit, MActiveSkill skill) =>
        GetTargets(unit, skill).Exists(other => !other.IsDead && other.hpProportion < skill.GetConditionValue(other.unitId));

    public static bool CheckFrendDebuff(UnitLogic unit, MActiveSkill skill) =>
        AddsUpToCondition(Context.Side(unit.IsFriendSide), skill, other => other.GetDebuffCount());

    public static bool CheckRivalBuff(UnitLogic unit, MActiveSkill skill) =>
        AddsUpToCondition(Context.Side(!unit.IsFriendSide), skill, other => other.GetBuffCount());

    // Adds up the units' counts, one after the other. After each unit, the sum so far is compared with that unit's own limit.
    private static bool AddsUpToCondition(List<UnitLogic> side, MActiveSkill skill, Func<UnitLogic, int> count)
    {
        var total = 0;
        foreach (var unit in side)
        {
            total += count(unit);
            if (total >= skill.GetConditionValue(unit.unitId)) return true;
        }

        return false;
    }
}
