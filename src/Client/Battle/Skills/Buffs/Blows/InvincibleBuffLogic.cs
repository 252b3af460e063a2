namespace Yorunami.Client;

/// <summary>No one else's action changes the holder's HP, not even for the better.</summary>
public sealed class InvincibleBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || turn.attacker == mHeroLogic) return false;
        turn.damage = 0;
        return true;
    }
}
