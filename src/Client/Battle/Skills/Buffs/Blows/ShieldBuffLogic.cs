namespace Yorunami.Client;

/// <summary>Absorbs damage until it is used up. A new shield replaces an older one of which less is left.</summary>
public sealed class ShieldBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    private bool isUp;

    protected override int Strength => isUp ? mHeroLogic.shield : base.Strength;

    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        mHeroLogic.shield = Strength;
        isUp = true;
    }

    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || turn.defender != mHeroLogic || turn.damage > 0) return false;
        var balance = mHeroLogic.shield + turn.damage;
        turn.damage = Math.Min(balance, 0);
        mHeroLogic.shield = Math.Max(balance, 0);
        if (mHeroLogic.shield == 0 && Leave())
            Report(BattleResultItemType.REMOVE_BUFF, turn).buffShowTime = EComputingTimeType.Get_Hurt;

        return true;
    }
}
