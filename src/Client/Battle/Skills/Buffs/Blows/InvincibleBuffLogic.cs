namespace Yorunami.Client;

/// <summary>No blow harms the holder; healing still reaches it.</summary>
public sealed class InvincibleBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || !turn.Hurts(mHeroLogic)) return false;
        turn.damage = 0;
        return true;
    }
}
