namespace Yorunami.Client;

/// <summary>Its holder endures a deadly blow with 1 HP.</summary>
public sealed class MoraleBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || !turn.Hurts(mHeroLogic) || -turn.damage < mHeroLogic.hp) return false;
        turn.damage = 1 - mHeroLogic.hp;
        return true;
    }
}
