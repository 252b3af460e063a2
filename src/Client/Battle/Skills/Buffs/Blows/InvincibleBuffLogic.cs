namespace Yorunami.Client;

/// <summary>Keeps other units' actions from changing its holder's HP, by damage or by healing.</summary>
public sealed class InvincibleBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || turn.attacker == mHeroLogic) return false;
        turn.damage = 0;
        return true;
    }
}
