/*
 * Makes the phrases from which the Narrator and the Tally build their lines. Nothing is stored:
 * each method reads the unit, buff or action that it is given. ReasonsOf does the most, as it
 * computes a blow again with BattleHandle's own formulas and compares the product with the change
 * of HP that was shown, so that a difference becomes visible in the text.
 */
namespace Yorunami.Fight;

/// <summary>Describes units, buffs and blows in words, with their numbers.</summary>
internal static class Wording
{
    /// <summary>
    /// From this executeValue on, Describe leaves the length out.
    /// </summary>
    private const int Endless = 9999999;

    /// <summary>
    /// Enemies get a letter from their index, 0 being A and 2 being C, which keeps those of the
    /// same name apart.
    /// </summary>
    public static string NameOf(BattleHero unit) =>
        unit.mUnitLogic.unitData.name + (unit.IsFriend ? "" : $" {(char)('A' + unit.mUnitLogic.index)}");

    public static string NamesOf(IEnumerable<BattleHero> units) => string.Join(", ", units.Select(NameOf));

    public static string StatsOf(UserUnitData unit) =>
        $"id {unit.mUnitId}, level {unit.lv}, {unit.elementalType}, HP {unit.hp}, attack {unit.totalAttack}, "
        + $"magic {unit.totalMagic}, guard {unit.totalGuard}, speed {unit.totalSpeed}, "
        + $"luck {unit.totalLuck}, hit {unit.totalHit}";

    public static string Describe(MAttachBuff buff)
    {
        var value = buff.value is "" or "0" ? "" : $" {buff.value}{(buff.valueType == EValueType.DECIMAL ? " %" : "")}";
        // The endless case must stand first, or such a buff would be said to last 9999999 turns.
        // Timed buffs count in milliseconds: 2500 becomes 2.5 s.
        var length = buff switch
        {
            { executeValue: >= Endless } => "",
            { executeType: EExecuteType.TIME } => $" for {buff.executeValue / 1000f} s",
            _ => $" for {buff.executeValue} turns",
        };
        return $"{buff.name}{value}{length}  (buff {buff.id})";
    }

    /// <summary>The factors from which the HP of a blow or a healing are computed, written as a product.</summary>
    public static string ReasonsOf(SkillEmitter action, BattleHero target, HpChange change)
    {
        // Throws if no blow of the action hits the target, so callers have to make sure of that
        // first, as the Narrator does with IsBlowOf.
        var turn = action.Item.Blows.First(turn => turn.defender == target.mUnitLogic);
        var value = BattleHandle.CalculateAttackValue(turn.battleAttackerStatus, turn.Skill);
        var factor = turn.Skill.GetTotalSkillFactor(action.Skill);
        var isHealing = action.Skill.skillType is ESkillType.RESTORE or ESkillType.RESURRECTION;
        var reasons = isHealing ? [] : FactorsOf(change, turn.battleDefenderStatus).ToList();
        // Cut to a whole number before it is compared with the change. A value of 300 and a single
        // factor of 0.5 give 150: a change of -150 needs no remark, while -120 adds " = 150,
        // changed by buffs".
        var unbuffed = (int)reasons.Aggregate(value, (product, reason) => product * reason.Factor);
        // The value already contains the skill's factor, so it is divided out again: 300 with a
        // factor of 1.5 is written as 200 × 1.5.
        return $"{action.Skill.dependValue.ToString().ToLowerInvariant()} {value / factor:0} × {factor:0.##}"
            + string.Concat(reasons.Select(reason => $" × {reason.Name} {reason.Factor:0.##}"))
            + (unbuffed == Math.Abs(change.Amount) ? "" : $" = {unbuffed}, changed by buffs");
    }

    private static IEnumerable<(string Name, float Factor)> FactorsOf(HpChange change, BattleUnitStatus defender)
    {
        // A miss goes before a critical hit if both are set, so that only one of the two factors
        // enters the product.
        if (change.IsMiss || change.IsCritical)
            yield return change.IsMiss ? ("miss", BattleHandle.MissFactor) : ("critical", BattleHandle.CriticalFactor);
        if (change.Element != EElementalStatus.ORDINARY)
        {
            yield return change.Element == EElementalStatus.GOOD
                ? ("weak spot", BattleHandle.AdvantageFactor)
                : ("resisted", BattleHandle.DisadvantageFactor);
        }

        yield return ($"guard {defender.totalGuard}:", BattleHandle.CalculateDefenseValue(defender));
    }
}
