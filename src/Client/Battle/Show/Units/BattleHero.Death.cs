namespace Yorunami.Client;

public sealed partial class BattleHero
{
    private const float SecondsUntilRising = 1;

    private int revivals;
    private bool isFalling;

    /// <summary>Whether the unit's death is being shown or has been shown.</summary>
    public bool HasFallen { get; private set; }

    /// <summary>Whether the unit is dead, but its death hasn't been shown to the end.</summary>
    public bool IsDeathUnfinished => isFalling || (HasEntered && !HasFallen && mUnitLogic.IsDead);

    public void DeathEffectFinish()
    {
        isFalling = false;
        if (!mUnitLogic.IsAboutToRise)
        {
            LeaveBattle();
            return;
        }

        mUnitLogic.AwaitResurrection();

        // In a match the unit has to rise at the same step on every client, so there the match's clock calls CastResurrection.
        if (Manager is not PVPBattleManage) Delay(UnlessRevived(CastResurrection), SecondsUntilRising);
    }

    /// <summary>Shows that the unit has come back to life.</summary>
    public void Resurrection()
    {
        revivals++;
        HasFallen = false;
        isFalling = false;
        ShownHp = mUnitLogic.hp;
        ShowGuard.Try(Figure.Revive);
        RemoveAllBuffs();
        Manager.Queue?.SetUnitStatusWait(mUnitLogic);
        Manager.SetUnitsTotalHp();
    }

    private void Fall()
    {
        HasFallen = true;
        isFalling = true;

        Manager.Queue?.StopMusicIfWon();
        ShowGuard.Try(Figure.Die);
        Delay(UnlessRevived(DeathEffectFinish), BattlePace.Fall);
    }

    /// <summary>Brings the unit back to life if its buff succeeds. Otherwise the unit leaves the battle.</summary>
    internal void CastResurrection()
    {
        if (Manager.Queue is { isGameOver: false })
        {
            // The first call finds the buff, and the second call casts it.
            mUnitLogic.CheckResurrection();
            mUnitLogic.Resurrection();
        }

        if (mUnitLogic.IsDead)
        {
            LeaveBattle();
        }
        else
        {
            // No wave ends while a unit is about to rise. So if all opponents have died meanwhile, the wave ends now.
            Manager.Queue?.EndIfDecided();
        }
    }

    private void LeaveBattle()
    {
        RemoveAllBuffs();
        EngineEventManager.Post(EngineEventType.BATTLE_UNIT_DIE);
        Manager.CheckDefaultTarget(mUnitLogic);
    }

    private Action UnlessRevived(Action step)
    {
        var revivalsSoFar = revivals;
        return () =>
        {
            if (revivals == revivalsSoFar && mUnitLogic.IsDead) step();
        };
    }
}
