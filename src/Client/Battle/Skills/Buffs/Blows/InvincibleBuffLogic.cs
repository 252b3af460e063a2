namespace Yorunami.Client;

/// <summary>Nothing that another unit does changes the holder's HP.</summary>
public sealed class InvincibleBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || turn.attacker == mHeroLogic)
        {
            return false;
        }

        turn.damage = 0;
        return true;
    }
}
