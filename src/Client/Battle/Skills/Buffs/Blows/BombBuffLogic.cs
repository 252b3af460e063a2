namespace Yorunami.Client;

/// <summary>Blasts an opponent that acts on its holder; when none has by its end, it goes off on the holder.</summary>
public sealed class BombBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    /// <summary>Taken off from outside, it doesn't go off.</summary>
    public override void ForceUnstall(BattleTurnStatus? turn)
    {
        if (Leave()) ReportEnd(turn);
    }

    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null) return false;
        Log.Warning("this.mHeroLogic.GetType().Name = ", mHeroLogic.GetType().Name);
        Log.Warning("battleTurnStatus.battleItem.attacker.GetType().Name = ", turn.attacker.GetType().Name);
        if (turn.attacker.IsFriendSide == mHeroLogic.IsFriendSide) return false;
        turn.reboundDamage -= ValueOf(mHeroLogic.hpForEffects);
        return true;
    }

    protected override void Undo(BattleTurnStatus? turn)
    {
        if (turn is null && executeNum == 0)
        {
            ChangeHolderHp(-ValueOf(mHeroLogic.hpForEffects), null);
            Report(BattleResultItemType.BUFF_CAST);
        }
    }
}
