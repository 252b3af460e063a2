namespace Yorunami.Client;

/// <summary>
/// The automatic decisions of a battle: which skill, and on whom. They draw from the engine's random source, since each
/// client decides only for its own units.
/// </summary>
public static partial class BattleLogic
{
    /// <summary>The choices by the boss rules, whoever has made them. Skills that come in cycles go by it.</summary>
    private static readonly PerHost<int> ActionCnt = new();

    /// <summary>
    /// How often each skill with a limited number of uses has been taken. All who have it share the count, which lasts as long
    /// as its record: until the tables are loaded again.
    /// </summary>
    private static readonly PerHost<Dictionary<MSkillData, int>> Uses = new(() => []);

    public static EElementalStatus PhaseGramslStatus(EElementalType attacker, EElementalType defender) =>
        ElementRules.StatusOf(attacker, defender);

    /// <summary>How a skill stands against a unit: by its own elements if it has any, else by its user's.</summary>
    public static EElementalStatus ElementStatus(UnitLogic attacker, SkillData skill, UnitLogic defender) =>
        skill.isHasElementalType
            ? skill.GetElementalStatus(defender.elementalType)
            : PhaseGramslStatus(attacker.elementalType, defender.elementalType);

    /// <summary>Draws by weight among the skills whose condition holds.</summary>
    public static void RandomSkillNormal(UnitLogic unit)
    {
        var candidates = UsableSkills(unit).Where(skill => CheckSkillCondition(unit, skill.Record));
        Select(unit, [.. candidates.Select(skill => (skill.Data, skill.Data.rate))]);
    }

    /// <summary>As the normal rule, but the first skill that is forced, or due in its cycle, is taken.</summary>
    public static void RandomSkillBoss(UnitLogic unit)
    {
        var count = ++ActionCnt.Value;
        var weights = new List<(SkillData, float)>();
        foreach (var (skill, record) in UsableSkills(unit))
        {
            var value = record.skillActionTypeValue;
            var isAlwaysForced = record.skillActionType == ESkillActionType.FORCE && value < 0;
            if (!isAlwaysForced && !CheckSkillCondition(unit, record)) continue;
            switch (record.skillActionType)
            {
                case ESkillActionType.FORCE when isAlwaysForced || TakeUse(record):
                case ESkillActionType.CYCLE when value != 0 && count % value == 0:
                    unit.SelectSkill(skill.skillIndex);
                    return;
                case ESkillActionType.NONE:
                case ESkillActionType.LIMIT when TakeUse(record):
                    weights.Add((skill, skill.rate));
                    break;
                case ESkillActionType.BOOST:
                    weights.Add((skill, skill.rate + (CheckBoostSkil(unit, record) ? value : 0)));
                    break;
            }
        }

        Select(unit, weights);
    }

    /// <summary>A weighted draw among at least one entry.</summary>
    public static T DetermineFromDict<T>(IReadOnlyList<(T Key, float Weight)> weights)
    {
        var rest = Chance.Range(0, weights.Sum(entry => entry.Weight));
        foreach (var (key, weight) in weights)
        {
            rest -= weight;
            if (rest <= 0) return key;
        }

        Log.Err("抽選ができませんでした");
        return weights[0].Key;
    }

    /// <summary>
    /// Sorts a skill into a list that rises by priority. Of two with the same priority one stays, by lot; an empty list
    /// stays empty.
    /// </summary>
    public static void RandomSkillOrder(List<SkillData> list, MActiveSkill skill, SkillData item)
    {
        var place = list.FindIndex(other => PriorityOf(other) >= skill.priority);
        if (place < 0)
        {
            if (list.Count > 0) list.Add(item);
        }
        else if (PriorityOf(list[place]) > skill.priority)
        {
            list.Insert(place, item);
        }
        else if (int.IsOddInteger(Chance.Range(1, 10)))
        {
            list[place] = item;
        }
    }

    private static int PriorityOf(SkillData skill) => (skill.mSkillData as MActiveSkill)?.priority ?? 0;

    private static bool TakeUse(MActiveSkill skill)
    {
        var uses = Uses.Value.GetValueOrDefault(skill);
        if (uses >= skill.skillActionTypeValue) return false;
        Uses.Value[skill] = uses + 1;
        return true;
    }

    // Enemies know no cool-downs. Players' units keep theirs, also when they stand on the other side in the arena.
    private static IEnumerable<(SkillData Data, MActiveSkill Record)> UsableSkills(UnitLogic unit)
    {
        var isEnemy = unit.unitData.mUnemyData is not null;
        foreach (var skill in unit.UnitSkillList())
        {
            if (skill.mSkillData is MActiveSkill record && (isEnemy || (skill.isCanUse && !skill.isDisable)))
                yield return (skill, record);
        }
    }

    // When no skill qualifies, the ordinary attack is left.
    private static void Select(UnitLogic unit, List<(SkillData Key, float Weight)> weights) =>
        unit.SelectSkill(weights.Count > 0 ? DetermineFromDict(weights).skillIndex : unit.defaultSkillIndex);
}
