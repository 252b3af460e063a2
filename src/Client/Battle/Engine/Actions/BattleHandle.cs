namespace Yorunami.Client;

/// <summary>
/// Computes the outcome of an action before any of it is shown: changes the units' HP, and records what the stage has to show.
/// The buffs of the skill come later, when the stage shows the first hit.
/// </summary>
public static partial class BattleHandle
{
    private static BattleManage Manager => BattleManage.Running;

    public static void CalculateHp(BattleContext context)
    {
        foreach (var item in context.battleItems)
        {
            Manager.SeedRandom(item);

            // Starts the skill's cool-down, or takes the cost of a union skill off the gauge.
            Manager.SetUseSkill(item.attackerUseSkill);
            item.DropDeadDefenders();
            foreach (var defender in item.defenders)
            {
                var turn = new BattleTurnStatus(context, item, defender);
                item.Blows.Add(turn);
                CalculatePair(turn);
            }

            CameraEffectManage.GetCameraEffect(item);
        }
    }

    private static void CalculatePair(BattleTurnStatus turn)
    {
        CalculateUnitTurnBeforeBuffs(turn);
        CalculateDamage(turn);

        // These buffs act before the blow takes any HP, because some of them, such as shields, still change the damage.
        CalculateUnitAttackHitBuffs(turn);
        CalculateUnitGetHurtBuff(turn);
        CalculateUnitTurnAfterBuffs(turn);
        ClearUnitTurnBuffs(turn);

        // A skill with the factor 0 only lays buffs.
        if (turn.Skill.mSkillFactor > 0) ApplyDamage(turn);

        // The unit that stands for the members of a union skill has no HP of its own to lose.
        if (turn.reboundDamage != 0 && turn.attacker is not CombinationHeroLogic)
        {
            var rebound = ChangeHp(turn, turn.attacker, turn.reboundDamage);

            // Every result is listed under the defender. This one is shown on the attacker, when the defender is hit.
            rebound.unitUIName = turn.attacker.unitUIName;
            rebound.buffShowTime = EComputingTimeType.Get_Hurt;
        }
    }

    private static void ApplyDamage(BattleTurnStatus turn)
    {
        var isHealing = turn.damage > 0;
        var healingBan = isHealing ? turn.defender.GetBuffOfTargetType(EBuffTargetType.BanReplyHPBuffLogic) : null;
        if (healingBan is not null)
        {
            // Instead of the healing, the ban counts one of its turns. With null, whatever the ban does then is shown at once,
            // and not with this blow.
            healingBan.CalculateTurn(turn: null);
        }
        else
        {
            ChangeHp(turn, turn.defender, turn.damage);
        }
    }

    private static BattleResultItem ChangeHp(BattleTurnStatus turn, UnitLogic unit, int amount)
    {
        var result = AddResult(turn, BattleResultItemType.HP);
        result.OldValue = unit.hp;
        result.value = amount;
        Manager.UnitAddHP(unit, amount);
        return result;
    }

    private static BattleResultItem AddResult(BattleTurnStatus turn, BattleResultItemType type)
    {
        var result = new BattleResultItem { battleResultItemType = type };
        turn.battleItem.AddBattleResultItem(turn.defender, result);
        return result;
    }
}
