namespace Yorunami.Client;

/// <summary>Leaves its holder 1 HP when a blow would kill it.</summary>
public sealed class MoraleBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || !turn.Hurts(mHeroLogic)) return false;

        var isDeadly = -turn.damage >= mHeroLogic.hp;
        if (!isDeadly) return false;

        turn.damage = 1 - mHeroLogic.hp;
        return true;
    }
}
