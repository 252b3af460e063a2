namespace Yorunami.Client;

// The end of a wave, and of the battle.
public abstract partial class BattleManage
{
    /// <summary>The result has been announced.</summary>
    public bool isGameOver { get; protected set; }

    /// <summary>The same in every mode: a live match never sets <see cref="isGameOver"/>.</summary>
    public bool HasResult { get; private set; }

    /// <summary>The last enemy is defeated, and the result is still to be announced.</summary>
    public bool IsVictoryDue => !HasResult && Queue is { HasWonBattle: true };

    /// <summary>The battle was given up or its time ran out: even a wave that was won ends as a defeat, except the last.</summary>
    public bool isForceOverGame { get; private set; }

    /// <summary>The whole band had fallen, and the player paid for it to rise again.</summary>
    public bool WasRevived { get; private set; }

    /// <summary>A wave is won; the modes that let the heroes recover do so before they call back.</summary>
    public virtual void hpRecoveryAllFriends(Action callBack) => callBack();

    /// <summary>The player has paid to go on after a defeat.</summary>
    public virtual void ResurrectionAllFriends()
    {
        (HasResult, WasRevived) = (false, true);
        GameSpeedUp(saveGameSpeed);
    }

    /// <param name="isAllHeroOver">The wave was lost.</param>
    public virtual void GameOver(bool isAllHeroOver)
    {
        Log.Warning("战斗:GameOver", isAllHeroOver);
        if (isAllHeroOver)
        {
            PlayWinAnimationCallBack(true);
            return;
        }

        battleData.StageWinOrLose(true);
        PlayWinAnimation(() => PlayWinAnimationCallBack(isForceOverGame));
    }

    public void WinFinishBattle()
    {
        Queue?.monsterTroops.ForEach(monster => monster.status = UnitLogicActionStatus.Die);
        EngineEventManager.Post(EngineEventType.BATTLE_UNIT_DIE, true);
    }

    /// <summary>Whoever still stands. A battle that is won stays won, though its last blow is still being shown.</summary>
    public void LoseFinishBattle()
    {
        if (Queue is { HasWonBattle: true }) return;
        if (Queue is not null)
        {
            Hud.isWaitGameOver = true;
            Queue.heroTroops.ForEach(hero => hero.status = UnitLogicActionStatus.Die);
            ForceOverGame();
        }

        EngineEventManager.Post(EngineEventType.BATTLE_UNIT_DIE, false);
    }

    public void ForceOverGame() => isForceOverGame = true;

    protected virtual void DispatchEventResult(bool win)
    {
        isGameOver = true;
        ResetGameSpeedUp();
        EngineEventManager.Post(EngineEventType.BATTLE_GAME_OVER, new object[] { win });
    }

    // Everybody who stands cheers; the first of them says when it is over.
    private void PlayWinAnimation(Action finishCallBack)
    {
        var standing = UnitViews.Where(view => !view.mUnitLogic.IsDead).ToList();
        if (standing.Count == 0) finishCallBack();
        foreach (var view in standing) view.PlayWinAnimation(view == standing[0] ? finishCallBack : null);
    }

    private void PlayWinAnimationCallBack(bool isAllHeroOver)
    {
        if (!isAllHeroOver)
        {
            Markers.HideEnemyUnitSel();
            battleData.NextEnemysBattleData();
            if (battleData.enemys is not null)
            {
                OpenNextWave();
                return;
            }
        }

        GetFriendBattleResult();
        HasResult = true;
        DispatchEventResult(!isAllHeroOver);
    }

    private void OpenNextWave()
    {
        battleData.isBunusWave = battleData.isArena && ArenaManager.GetInstance().nowWaveMData is not null;
        InitMapTroops();
        enemyTroops.Init();
        PlayCutin();
    }

    private void GetFriendBattleResult()
    {
        var members = friendTroops.GetHeros();
        battleData.allMembers = [.. members.Select(view => view.id)];
        battleData.deadMembers = [.. members.Where(view => view.mUnitLogic.IsDead).Select(view => view.id)];
    }
}
