namespace Yorunami.Client;

// Falling and getting up again.
public sealed partial class BattleHero
{
    private const float ResurrectionDelay = 1;

    // Raised by every revival, so that the end of a death that it interrupted is ignored.
    private int life;

    private bool isFalling;

    /// <summary>The unit's death is being shown or has been shown.</summary>
    public bool HasFallen { get; private set; }

    /// <summary>The unit is down, and its death has not been shown to the end.</summary>
    public bool HasToFall => isFalling || (HasEntered && !HasFallen && mUnitLogic.IsDead);

    public void DeathEffectFinish()
    {
        isFalling = false;
        if (!mUnitLogic.IsAboutToRise)
        {
            LeaveBattle();
            return;
        }

        mUnitLogic.status = UnitLogicActionStatus.WaitResurrection;

        // In a match the unit has to rise at the same step on every client, so the match's clock calls it.
        if (Manager is not PVPBattleManage) Delay(InThisLife(CastResurrection), ResurrectionDelay);
    }

    public void Resurrection()
    {
        life++;
        HasFallen = isFalling = false;
        ShownHp = mUnitLogic.hp;
        ShowGuard.Start(Figure.Revive);
        RemoveAllBuffs();
        Manager.Queue?.SetUnitStatusWait(mUnitLogic);
        Manager.SetUnitsTotalHp();
    }

    private void Fall()
    {
        HasFallen = isFalling = true;
        Manager.Queue?.HushBeforeVictory();
        ShowGuard.Start(Figure.Die);
        Delay(InThisLife(DeathEffectFinish), BattlePace.Fall);
    }

    internal void CastResurrection()
    {
        if (Manager.Queue is { isGameOver: false } && mUnitLogic.CheckResurrection()) mUnitLogic.Resurrection();
        if (mUnitLogic.IsDead)
        {
            mUnitLogic.status = UnitLogicActionStatus.Die;
            LeaveBattle();
        }
        else
        {
            Manager.Queue?.CheckOutcome();
        }
    }

    private void LeaveBattle()
    {
        RemoveAllBuffs();
        EngineEventManager.Post(EngineEventType.BATTLE_UNIT_DIE);
        Manager.CheckDefaultTarget(mUnitLogic);
    }

    private Action InThisLife(Action step)
    {
        var current = life;
        return () =>
        {
            if (life == current && mUnitLogic.IsDead) step();
        };
    }
}
