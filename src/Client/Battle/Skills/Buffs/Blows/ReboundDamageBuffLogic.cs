namespace Yorunami.Client;

/// <summary>Hurts whoever attacks its holder, by a share of the damage that the holder takes.</summary>
public sealed class ReboundDamageBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || !turn.Hurts(mHeroLogic)) return false;
        Log.Warning("执行反伤Buff");
        turn.reboundDamage += ValueOf(turn.damage);
        return true;
    }
}
