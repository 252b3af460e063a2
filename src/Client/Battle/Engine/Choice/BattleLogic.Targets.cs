namespace Yorunami.Client;

public static partial class BattleLogic
{
    private const int WholeSide = 99;
    private const int RandomAimPercent = 50;
    private const int NearlyDeadPercent = 10;

    /// <summary>All units of the side that the skill is for, dead ones included.</summary>
    public static List<UnitLogic> GetTargets(UnitLogic unit, MSkillData skill)
    {
        var isForRivals = skill.targetType == ESkillTargetType.RIVAL;
        return Context.Side(isForRivals ? !unit.IsFriendSide : unit.IsFriendSide);
    }

    /// <summary>
    /// The units that can be chosen as the skill's target. If <paramref name="isAll"/> is true, they include dead ones.
    /// </summary>
    public static List<UnitLogic> GetTargets(UnitLogic unit, SkillLogic skill, bool isAll) => skill.TargetType switch
    {
        ESkillTargetType.ONESELF => UsersOf(unit),
        ESkillTargetType.DEATH_FRIEND => GetTargets(unit, skill.skillData.mSkillData).FindAll(other => other.IsDead),
        _ => GetTargets(unit, skill.skillData.mSkillData).FindAll(other => isAll || !other.IsDead),
    };

    /// <summary>
    /// The units that the skill hits: the selected target, if there is one, and as many others as the skill's range allows. Null
    /// if no candidate can be hit.
    /// </summary>
    /// <param name="draw">
    /// Chooses among the candidates for a skill with several targets: returns a random number from its first argument up to, but
    /// without, its second. If this is null, the engine's generator is used.
    /// </param>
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

    /// <summary>
    /// The unit that is the best target for the skill: to be attacked, healed, strengthened or weakened. For a union skill, which
    /// isn't an <see cref="MActiveSkill"/>, it is a random one.
    /// </summary>
    public static UnitLogic GetTargetSingleAttack(SkillLogic skill, List<UnitLogic> units) =>
        (skill.skillData.mSkillData as MActiveSkill)?.skillType switch
        {
            ESkillType.ATTACK => CheckTargetsByAttackSkill(skill, units),
            ESkillType.RESTORE or ESkillType.RESURRECTION => CheckTargetByReplySkill(units),
            ESkillType.BUFF => CheckTargetByBuffSkill(units),
            ESkillType.DEBUFF => CheckTargetByDeBuffSkill(skill, units),
            _ => GetTargetSingleAttackOfRandom(units),
        };

    public static UnitLogic CheckTargetsByAttackSkill(SkillLogic skill, List<UnitLogic> units) =>
        Lowest(units, unit => AttackRank(skill, unit));

    /// <summary>The best unit to heal: the one with the lowest share of its HP, then with the lowest level.</summary>
    public static UnitLogic CheckTargetByReplySkill(List<UnitLogic> units) =>
        Lowest(units, unit => unit.hpProportion * 1000 + unit.unitData.lv);

    /// <summary>
    /// The best unit to weaken: the one against which the skill's element does best, then the one with the highest level.
    /// </summary>
    public static UnitLogic CheckTargetByDeBuffSkill(SkillLogic skill, List<UnitLogic> units) =>
        Lowest(units, unit => ElementRank(skill, unit) * 1000 - unit.unitData.lv);

    /// <summary>The best unit to strengthen: the one with the highest level, then with the lowest share of its HP.</summary>
    public static UnitLogic CheckTargetByBuffSkill(List<UnitLogic> units) =>
        Lowest(units, unit => unit.hpProportion - unit.unitData.lv * 1000);

    private static List<UnitLogic> UsersOf(UnitLogic unit)
    {
        if (unit is CombinationHeroLogic union) return [.. union.unitLogicList ?? []];
        return [unit];
    }

    // The best target has the lowest rank. Each line counts for more than all lines below it together.
    private static int AttackRank(SkillLogic skill, UnitLogic unit) =>
        (unit.hpProportion <= NearlyDeadPercent ? 0 : 100_000_000)
        + ElementRank(skill, unit) * 10_000_000
        + unit.unitData.lv * 100_000
        + unit.hpProportion * 100
        + (unit.GetDebuffCount() == 0 ? 10 : 0)
        + (unit.GetBuffCount() == 0 ? 1 : 0);

    private static UnitLogic PickOne(UnitLogic unit, SkillLogic skill, List<UnitLogic> valid)
    {
        // Some opponents often aim at random: units of another player, which have no enemy data, and enemies with isRandomAI.
        var mayAimAnywhere = unit is MonsterLogic && unit.unitData.mUnemyData is null or { isRandomAI: true };
        return mayAimAnywhere && Chance.Range(0, 100) <= RandomAimPercent
            ? GetTargetSingleAttackOfRandom(valid)
            : GetTargetSingleAttack(skill, valid);
    }

    private static List<UnitLogic> PickSeveral(UnitLogic? selected, List<UnitLogic> valid, int count, Func<int, int, int> draw)
    {
        while (valid.Count > count) valid.RemoveAt(draw(0, valid.Count));
        if (selected is null) return valid;

        // The selected target comes first. If it isn't among those that are left, it takes the place of one of them.
        var isAmongThem = valid.Remove(selected);
        if (!isAmongThem) valid.RemoveAt(draw(0, valid.Count));
        valid.Insert(0, selected);
        return valid;
    }

    // 1 if the skill's element is strong against the unit, up to 3 if it is weak.
    private static int ElementRank(SkillLogic skill, UnitLogic unit) =>
        (int)skill.skillData.GetElementalStatus(unit.elementalType);

    private static UnitLogic Lowest(List<UnitLogic> units, Func<UnitLogic, int> score)
    {
        var lowest = units.Min(score);
        return Chance.Pick(units.FindAll(unit => score(unit) == lowest));
    }
}
