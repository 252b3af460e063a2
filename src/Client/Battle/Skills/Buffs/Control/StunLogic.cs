namespace Yorunami.Client;

/// <summary>Stuns its holder, and empties the holder's energy at each cast.</summary>
public sealed class StunLogic(MAttachBuff record) : KnockOutBuffLogic(record)
{
    public override BattleResultItemType battleResultItemType => BattleResultItemType.STUN_BUFF;

    protected override BattleResultItemType EndReport => BattleResultItemType.REMOVE_STUN_HARMFUL_SKILL_BUFF;

    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);

        // A stun acts whenever its holder's energy is full, and it may be full already.
        if (mHeroLogic.IsEnergyFull) PublicCast(turn: null);
    }

    protected override bool Act(BattleTurnStatus? turn)
    {
        Log.Warning("执行眩晕BUFF");
        mHeroLogic.ClearEnergy();
        return true;
    }
}
