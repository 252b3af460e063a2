namespace Yorunami.Client;

// Many buffs react to a certain moment of a blow, such as its start or its hit. Whenever that moment comes, the buff counts a
// turn, and may act or end. The attacker's buffs come first, then the defender's. Both count every moment of the blow: even the
// attacker's buffs for being hurt count a turn when the defender is hurt.
public static partial class BattleHandle
{
    public static void CalculateUnitTurnBeforeBuffs(BattleTurnStatus turn) => CountTurn(turn, unit => unit.GetAttackStartBuffs());

    public static void CalculateUnitAttackHitBuffs(BattleTurnStatus turn) => CountTurn(turn, unit => unit.GetAttackHitBuffs());

    public static void CalculateUnitGetHurtBuff(BattleTurnStatus turn) => CountTurn(turn, unit => unit.GetGetHurtBuffs());

    public static void CalculateUnitTurnAfterBuffs(BattleTurnStatus turn) => CountTurn(turn, unit => unit.GetAttackEndBuffs());

    /// <summary>Counts a turn of the buffs that act at a full energy bar.</summary>
    public static void CalculateUnitApFullBuffs(BattleTurnStatus turn) => CountTurn(turn, unit => unit.GetAPMaxRunBuffs());

    /// <summary>Removes the buffs that act only once, at a moment of a single blow. Lasting buffs stay.</summary>
    public static void ClearUnitTurnBuffs(BattleTurnStatus turn)
    {
        foreach (var unit in UnitsOf(turn))
        {
            unit.ClearAttackStartBuff();
            unit.ClearAttackEndBuff();
            unit.ClearAttackHitBuff();
            unit.ClearGetHureBuff();
        }
    }

    private static void CountTurn(BattleTurnStatus turn, Func<UnitLogic, List<BuffLogic>> buffsOf)
    {
        foreach (var unit in UnitsOf(turn)) buffsOf(unit).ForEach(buff => buff.CalculateTurn(turn));
    }

    private static UnitLogic[] UnitsOf(BattleTurnStatus turn) => turn.isSelf ? [turn.attacker] : [turn.attacker, turn.defender];
}
