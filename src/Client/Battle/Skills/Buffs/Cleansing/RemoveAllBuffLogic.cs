namespace Yorunami.Client;

/// <summary>When laid, ends every lasting buff of its holder as if its time were up: a bomb goes off.</summary>
public sealed class RemoveAllBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        mHeroLogic.RemoveAllBuff(isForce: false);
    }
}
