namespace Yorunami.Client;

// Whom a skill may reach, and whom it does.
public static partial class BattleLogic
{
    private const int WholeSide = 99;
    private const int RandomAimChance = 50;
    private const int NearlyDeadShare = 10;

    /// <summary>The side that a skill addresses.</summary>
    public static List<UnitLogic> GetTargets(UnitLogic unit, MSkillData skill) =>
        Context.Side(unit.IsFriendSide != (skill.targetType == ESkillTargetType.RIVAL));

    /// <summary>The units that a skill may reach.</summary>
    /// <param name="isAll">Includes the dead.</param>
    public static List<UnitLogic> GetTargets(UnitLogic unit, SkillLogic skill, bool isAll) => skill.TargetType switch
    {
        ESkillTargetType.ONESELF => unit is CombinationHeroLogic union ? [.. union.unitLogicList ?? []] : [unit],
        ESkillTargetType.DEATH_FRIEND => GetTargets(unit, skill.skillData.mSkillData).FindAll(other => other.IsDead),
        _ => GetTargets(unit, skill.skillData.mSkillData).FindAll(other => isAll || !other.IsDead),
    };

    /// <summary>The units that the skill does reach, its selected target first; none when no candidate will do.</summary>
    /// <param name="draw">Draws from a range of numbers when there are too many; the engine's random source unless given.</param>
    public static List<UnitLogic>? RandomTargets(
        UnitLogic unit, SkillLogic skill, List<UnitLogic> candidates, Func<int, int, int>? draw = null)
    {
        var valid = candidates.FindAll(other => !other.IsDead || skill.skillData.skillType == ESkillType.RESURRECTION);
        if (valid.Count == 0) return null;

        return skill.skillData.targetEffectRange switch
        {
            1 => [skill.selectedTarget ?? PickOne(unit, skill, valid)],
            WholeSide => valid,
            var range => PickSeveral(skill.selectedTarget, valid, Math.Max(range, 1), draw ?? Chance.Range),
        };
    }

    public static UnitLogic GetTargetSingleAttackOfRandom(List<UnitLogic> units) => Chance.Pick(units);

    /// <summary>The target that suits the kind of skill best.</summary>
    public static UnitLogic GetTargetSingleAttack(SkillLogic skill, List<UnitLogic> units) =>
        (skill.skillData.mSkillData as MActiveSkill)?.skillType switch
        {
            ESkillType.ATTACK => CheckTargetsByAttackSkill(skill, units),
            ESkillType.RESTORE or ESkillType.RESURRECTION => CheckTargetByReplySkill(units),
            ESkillType.BUFF => CheckTargetByBuffSkill(units),
            ESkillType.DEBUFF => CheckTargetByDeBuffSkill(skill, units),
            _ => GetTargetSingleAttackOfRandom(units),
        };

    /// <summary>The nearly dead first; then by element, low level, low HP, and those that carry debuffs and buffs.</summary>
    public static UnitLogic CheckTargetsByAttackSkill(SkillLogic skill, List<UnitLogic> units) => Lowest(units, unit =>
        (unit.hpProportion <= NearlyDeadShare ? 100_000_000 : 200_000_000)
        + ElementRank(skill, unit) * 10_000_000
        + unit.unitData.lv * 100_000
        + unit.hpProportion * 100
        + (unit.GetDebuffCount() == 0 ? 10 : 0)
        + (unit.GetBuffCount() == 0 ? 1 : 0));

    /// <summary>The lowest share of HP, then the lowest level.</summary>
    public static UnitLogic CheckTargetByReplySkill(List<UnitLogic> units) =>
        Lowest(units, unit => unit.hpProportion * 1000 + unit.unitData.lv);

    /// <summary>By element, then the highest level.</summary>
    public static UnitLogic CheckTargetByDeBuffSkill(SkillLogic skill, List<UnitLogic> units) =>
        Lowest(units, unit => ElementRank(skill, unit) * 1000 - unit.unitData.lv);

    /// <summary>The highest level, then the lowest share of HP.</summary>
    public static UnitLogic CheckTargetByBuffSkill(List<UnitLogic> units) =>
        Lowest(units, unit => unit.hpProportion - unit.unitData.lv * 1000);

    private static UnitLogic PickOne(UnitLogic unit, SkillLogic skill, List<UnitLogic> valid)
    {
        var mayAimAnywhere = unit is MonsterLogic && unit.unitData.mUnemyData is null or { isRandomAI: true };
        return mayAimAnywhere && Chance.Range(0, 100) <= RandomAimChance
            ? GetTargetSingleAttackOfRandom(valid)
            : GetTargetSingleAttack(skill, valid);
    }

    private static List<UnitLogic> PickSeveral(UnitLogic? selected, List<UnitLogic> valid, int count, Func<int, int, int> draw)
    {
        while (valid.Count > count) valid.RemoveAt(draw(0, valid.Count));
        if (selected is not null)
        {
            if (!valid.Remove(selected)) valid.RemoveAt(draw(0, valid.Count));
            valid.Insert(0, selected);
        }

        return valid;
    }

    private static int ElementRank(SkillLogic skill, UnitLogic unit) =>
        skill.skillData.GetElementalStatus(unit.elementalType) is not EElementalStatus.UNKNOWN and var status ? (int)status : 0;

    private static UnitLogic Lowest(List<UnitLogic> units, Func<UnitLogic, int> score)
    {
        var lowest = units.Min(score);
        return Chance.Pick(units.FindAll(unit => score(unit) == lowest));
    }
}
