/*
 * Sets the holder's shield on installation, then lets each harmful turn use it up before HP is
 * lost.
 */
namespace Yorunami.Client;

/// <summary>Absorbs damage until it is used up. A new shield replaces what is left of an older one.</summary>
public sealed class ShieldBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        mHeroLogic.shield = ValueOf(mHeroLogic.hpForEffects);
    }

    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || turn.defender != mHeroLogic) return false;

        var isHealing = turn.damage > 0;
        if (isHealing) return false;

        // Damage is negative. With a shield of 100, damage of -30 leaves 70 and becomes 0; damage
        // of -130 gives -30, which still hurts, and the shield ends.
        var balance = mHeroLogic.shield + turn.damage;
        turn.damage = Math.Min(balance, 0);
        mHeroLogic.shield = Math.Max(balance, 0);
        if (mHeroLogic.shield == 0 && !HasEnded)
        {
            Leave();
            Report(BattleResultItemType.REMOVE_BUFF, turn).buffShowTime = EComputingTimeType.Get_Hurt;
        }

        return true;
    }
}
