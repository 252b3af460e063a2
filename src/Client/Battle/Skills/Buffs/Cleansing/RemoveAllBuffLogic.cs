namespace Yorunami.Client;

/// <summary>Ends every lasting buff of its holder when it is laid, as if their time were up. So a bomb explodes.</summary>
public sealed class RemoveAllBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        mHeroLogic.RemoveAllBuff(isForce: false);
    }
}
