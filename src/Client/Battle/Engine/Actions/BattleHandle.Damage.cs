namespace Yorunami.Client;

// How much damage a blow does. All clients of a live match compute this, and must get the same number. Rounding makes the number
// depend on the order of the factors, and chance makes it depend on the order of the random rolls. So both orders must stay.
public static partial class BattleHandle
{
    public const float MissFactor = 0.5f;
    public const float CriticalFactor = 1.5f;
    public const float AdvantageFactor = 1.5f;
    public const float DisadvantageFactor = 0.5f;

    private const float GuardWeight = 0.7f;
    private const float GuardBase = 200;

    /// <summary>Sets the damage of a blow. It is negative if the defender loses HP, and positive if the skill heals.</summary>
    public static void CalculateDamage(BattleTurnStatus turn)
    {
        var attackValue = CalculateAttackValue(turn.battleAttackerStatus, turn.Skill);
        if (turn.Skill.skillType is ESkillType.RESTORE or ESkillType.RESURRECTION)
        {
            turn.damage = (int)attackValue;
        }
        else if (turn.isSelf)
        {
            turn.damage = 0;
            Log.Warning("attack self");
        }
        else if (attackValue != 0)
        {
            // Only these skills roll: one that does no damage can't miss.
            var hit = CalculateHitOrCriticalValue(turn);
            var element = CalculatePhaseGramslValue(turn);
            var defence = CalculateDefenseValue(turn.battleDefenderStatus);
            turn.damage = -(int)(attackValue * hit * element * defence);
        }
    }

    public static float CalculateAttackValue(BattleUnitStatus unit, SkillData skill)
    {
        float stat = skill.mSkillData.dependValue switch
        {
            EDependType.HP => unit.totalMaxhp,
            EDependType.ATTACK => unit.totalAttack,
            EDependType.GUARD => unit.totalGuard,
            EDependType.MAGIC => unit.totalMagic,
            EDependType.SPEED => unit.totalSpeed,
            _ => 0,
        };

        // Debuffs can push a stat below 0, which must not turn a blow into healing.
        return Math.Max(stat, 0) * skill.GetTotalSkillFactor(skill.mSkillData);
    }

    /// <summary>Rolls for a hit, and then for a critical one. Returns the factor for the damage: even a miss does half.</summary>
    public static float CalculateHitOrCriticalValue(BattleTurnStatus turn)
    {
        // With a hit value of 99 or more every blow hits, and even with 0 one in a hundred does.
        if (turn.battleAttackerStatus.totalHit >= Roll()) return CalculateCriticalValue(turn);
        AddResult(turn, BattleResultItemType.MISS);
        return MissFactor;
    }

    public static float CalculateCriticalValue(BattleTurnStatus turn)
    {
        var isCritical = Roll() < turn.battleAttackerStatus.totalLuck;
        turn.battleAttackerStatus.isCrit = isCritical;
        turn.battleDefenderStatus.isBeingCrit = isCritical;
        if (!isCritical) return 1;
        AddResult(turn, BattleResultItemType.CRIT);
        return CriticalFactor;
    }

    /// <summary>The factor by which the elements of attacker and defender change the damage.</summary>
    public static float CalculatePhaseGramslValue(BattleTurnStatus turn)
    {
        switch (BattleLogic.ElementStatus(turn.attacker, turn.Skill, turn.defender))
        {
            case EElementalStatus.GOOD:
                AddResult(turn, BattleResultItemType.STRIKE);
                return AdvantageFactor;
            case EElementalStatus.ADVERSE:
                AddResult(turn, BattleResultItemType.WEAK_ATTACK);
                return DisadvantageFactor;
            default:
                return 1;
        }
    }

    /// <summary>
    /// The factor by which the defender's guard lowers the damage. Without guard it is 1, and a guard of 286 halves the damage.
    /// </summary>
    public static float CalculateDefenseValue(BattleUnitStatus unit) =>
        GuardBase / Math.Max(unit.totalGuard * GuardWeight + GuardBase, 1);

    private static int Roll() => GameRandom.GetBattleCalculateRandom().Next(0, 100);
}
