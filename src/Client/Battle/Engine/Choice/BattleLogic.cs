namespace Yorunami.Client;

/// <summary>
/// Decides for automatic play and for enemies which skill a unit uses, and on whom. Each client of a live match decides only for
/// its own units, so the random numbers here needn't be the same on all clients.
/// </summary>
public static partial class BattleLogic
{
    // How many choices all units together have made by the boss rules. A cyclic skill is due whenever this is a multiple of its
    // cycle.
    private static readonly PerHost<int> ActionCnt = new();

    // How many uses each skill with a limited number of uses has had. All units with the skill share its count, which lasts from
    // battle to battle, until the tables are loaded again. At present, no skill in the tables has such a limit.
    private static readonly PerHost<Dictionary<MSkillData, int>> Uses = new(() => []);

    public static EElementalStatus PhaseGramslStatus(EElementalType attacker, EElementalType defender) =>
        ElementRules.StatusOf(attacker, defender);

    /// <summary>
    /// Whether the skill is strong or weak against the defender: by the skill's own elements if it has any, else by the
    /// attacker's.
    /// </summary>
    public static EElementalStatus ElementStatus(UnitLogic attacker, SkillData skill, UnitLogic defender) =>
        skill.isHasElementalType
            ? skill.GetElementalStatus(defender.elementalType)
            : PhaseGramslStatus(attacker.elementalType, defender.elementalType);

    public static void RandomSkillNormal(UnitLogic unit)
    {
        var candidates = UsableSkills(unit).Where(skill => CheckSkillCondition(unit, skill.Record));
        Select(unit, [.. candidates.Select(skill => (skill.Data, skill.Data.rate))]);
    }

    /// <summary>
    /// Selects a skill by the rules for fights with a boss: the first one that is forced or due in its cycle, else one at random.
    /// </summary>
    public static void RandomSkillBoss(UnitLogic unit)
    {
        var count = ++ActionCnt.Value;
        var weights = new List<(SkillData, float)>();
        foreach (var (skill, record) in UsableSkills(unit))
        {
            // Depending on the type, this is how many uses the skill has, the length of its cycle, or an added weight. A forced
            // skill with a value below 0 is used every time, whatever its condition says.
            var value = record.skillActionTypeValue;
            if (record.skillActionType == ESkillActionType.FORCE && value < 0)
            {
                unit.SelectSkill(skill.skillIndex);
                return;
            }

            if (!CheckSkillCondition(unit, record)) continue;
            switch (record.skillActionType)
            {
                case ESkillActionType.FORCE:
                    var isForced = TryTakeUse(record);
                    if (!isForced) break;
                    unit.SelectSkill(skill.skillIndex);
                    return;
                case ESkillActionType.CYCLE:
                    var isDue = value != 0 && count % value == 0;
                    if (!isDue) break;
                    unit.SelectSkill(skill.skillIndex);
                    return;
                case ESkillActionType.NONE:
                    weights.Add((skill, skill.rate));
                    break;
                case ESkillActionType.LIMIT:
                    // This costs one of the uses even if chance then chooses another skill.
                    var hadUseLeft = TryTakeUse(record);
                    if (hadUseLeft) weights.Add((skill, skill.rate));
                    break;
                case ESkillActionType.BOOST:
                    weights.Add((skill, skill.rate + value));
                    break;
            }
        }

        Select(unit, weights);
    }

    /// <summary>A random key of the list, which mustn't be empty. A key with twice the weight comes twice as often.</summary>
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
    /// Inserts a skill into a list that is sorted by rising priority. If the list has one with the same priority, the new skill
    /// takes its place five times out of nine. An empty list stays empty.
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

    private static bool TryTakeUse(MActiveSkill skill)
    {
        var uses = Uses.Value.GetValueOrDefault(skill);
        if (uses >= skill.skillActionTypeValue) return false;
        Uses.Value[skill] = uses + 1;
        return true;
    }

    // Enemies have no cool-downs. Players' units have theirs even as opponents in the arena.
    private static IEnumerable<(SkillData Data, MActiveSkill Record)> UsableSkills(UnitLogic unit)
    {
        var isEnemy = unit.unitData.mUnemyData is not null;
        foreach (var skill in unit.UnitSkillList())
        {
            var isReady = isEnemy || (skill.isCanUse && !skill.isDisable);
            if (isReady && skill.mSkillData is MActiveSkill record) yield return (skill, record);
        }
    }

    private static void Select(UnitLogic unit, List<(SkillData Key, float Weight)> weights)
    {
        var hasChoice = weights.Count > 0;
        unit.SelectSkill(hasChoice ? DetermineFromDict(weights).skillIndex : unit.defaultSkillIndex);
    }
}
