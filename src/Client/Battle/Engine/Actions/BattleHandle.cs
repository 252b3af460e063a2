namespace Yorunami.Client;

/// <summary>
/// Computes an action completely, before any of it is shown: changes the HP and files what there is to see.
/// Its buffs are laid later, at the hit.
/// </summary>
public static partial class BattleHandle
{
    private static BattleManage Manager => BattleManage.Running;

    public static void CalculateHp(BattleContext context)
    {
        foreach (var item in context.battleItems)
        {
            Manager.SeedRandom(item);
            Manager.SetUseSkill(item.attackerUseSkill);
            item.DropDeadDefenders();
            foreach (var defender in item.defenders)
            {
                item.Turns.Add(new BattleTurnStatus(context, item, defender));
                CalculatePair(item.Turns[^1]);
            }

            CameraEffectManage.GetCameraEffect(item);
        }
    }

    private static void CalculatePair(BattleTurnStatus turn)
    {
        CalculateUnitTurnBeforeBuffs(turn);
        CalculateDamage(turn);
        CalculateUnitAttackHitBuffs(turn);
        CalculateUnitGetHurtBuff(turn);
        CalculateUnitTurnAfterBuffs(turn);
        ClearUnitTurnBuffs(turn);
        if (turn.Skill.mSkillFactor > 0) ApplyDamage(turn);

        // A combination unit has no HP of its own to lose.
        if (turn.reboundDamage != 0 && turn.attacker is not CombinationHeroLogic)
        {
            var rebound = ChangeHp(turn, turn.attacker, turn.reboundDamage);
            rebound.unitUIName = turn.attacker.unitUIName;
            rebound.buffShowTime = EComputingTimeType.Get_Hurt;
        }
    }

    private static void ApplyDamage(BattleTurnStatus turn)
    {
        if (turn.damage > 0 && turn.defender.GetBuffOfTargetType(EBuffTargetType.BanReplyHPBuffLogic) is { } ban)
        {
            ban.CalculateTurn(null);
        }
        else
        {
            ChangeHp(turn, turn.defender, turn.damage);
        }
    }

    private static BattleResultItem ChangeHp(BattleTurnStatus turn, UnitLogic unit, int amount)
    {
        var result = File(turn, BattleResultItemType.HP);
        result.OldValue = unit.hp;
        result.value = amount;
        Manager.UnitAddHP(unit, amount);
        return result;
    }

    private static BattleResultItem File(BattleTurnStatus turn, BattleResultItemType type)
    {
        var result = new BattleResultItem { battleResultItemType = type };
        turn.battleItem.AddBattleResultItem(turn.defender, result);
        return result;
    }
}
