namespace Yorunami.Client;

/// <summary>
/// A bomb on a unit. It hurts an opponent who acts on that unit. If nobody has by the time it ends, it hurts the unit itself.
/// </summary>
public sealed class BombBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    /// <summary>Removes the bomb without letting it explode.</summary>
    public override void ForceUnstall(BattleTurnStatus? turn)
    {
        if (HasEnded) return;
        Leave();
        ReportEnd(turn);
    }

    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null) return false;
        Log.Warning("this.mHeroLogic.GetType().Name = ", mHeroLogic.GetType().Name);
        Log.Warning("battleTurnStatus.battleItem.attacker.GetType().Name = ", turn.attacker.GetType().Name);
        if (turn.attacker.IsFriendSide == mHeroLogic.IsFriendSide) return false;

        // Like all damage, this is a negative number.
        turn.reboundDamage -= ValueOf(mHeroLogic.hpForEffects);
        return true;
    }

    protected override void Undo(BattleTurnStatus? turn)
    {
        var hasExploded = executeNum > 0;
        var endsDuringBlow = turn is not null;
        if (hasExploded || endsDuringBlow) return;

        ChangeHolderHp(-ValueOf(mHeroLogic.hpForEffects), turn: null);
        Report(BattleResultItemType.BUFF_CAST);
    }
}
