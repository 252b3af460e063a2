namespace Yorunami.Client;

public abstract partial class BattleManage
{
    /// <summary>
    /// Whether the battle has ended. Live matches never set this: ask <see cref="IsResultAnnounced"/> if the mode may be any.
    /// </summary>
    public bool isGameOver { get; private set; }

    /// <summary>Whether the battle has ended, in any mode.</summary>
    public bool IsResultAnnounced { get; private set; }

    public bool IsVictoryDue => !IsResultAnnounced && Queue is { HasWonBattle: true };

    /// <summary>
    /// Whether the player gave up, or the time ran out, before the battle was won. Then it ends as a defeat, even if the present
    /// wave is won.
    /// </summary>
    public bool isForceOverGame { get; private set; }

    /// <summary>Whether all heroes were dead and the player has paid to revive them.</summary>
    public bool WasRevived { get; private set; }

    /// <summary>Lets the heroes recover after a wave is won, in the modes that have this, and then calls back.</summary>
    public virtual void hpRecoveryAllFriends(Action callBack) => callBack();

    /// <summary>
    /// Lets the battle go on after a defeat, because the player has paid for it. The modes that offer this also revive the heroes
    /// here.
    /// </summary>
    public virtual void ResurrectionAllFriends()
    {
        IsResultAnnounced = false;
        isGameOver = false;
        WasRevived = true;
        GameSpeedUp(saveGameSpeed);
    }

    /// <summary>
    /// Ends the wave, which was lost if <paramref name="isAllHeroOver"/> is true. After a lost wave or the last one, the battle
    /// ends too.
    /// </summary>
    public virtual void GameOver(bool isAllHeroOver)
    {
        Log.Warning("战斗:GameOver", isAllHeroOver);
        if (isAllHeroOver)
        {
            PlayWinAnimationCallBack(isAllHeroOver: true); // Nobody cheers, so the battle ends at once.
            return;
        }

        battleData.StageWinOrLose(isWin: true);

        // Unless this was the last wave, the player can still give up while the winners cheer.
        PlayWinAnimation(() => PlayWinAnimationCallBack(isAllHeroOver: isForceOverGame));
    }

    /// <summary>Ends the present wave as a victory, though enemies are still alive.</summary>
    public void WinFinishBattle()
    {
        Queue?.monsterTroops.ForEach(monster => monster.Kill());
        EndWaveNow(isWon: true);
    }

    /// <summary>
    /// Ends the battle as a defeat, though heroes are still alive. It does nothing if the battle is won already, even while the
    /// last blow is still being shown.
    /// </summary>
    public void LoseFinishBattle()
    {
        if (Queue is { } wave)
        {
            if (wave.HasWonBattle) return;
            Hud.isWaitGameOver = true; // So that the HUD doesn't offer a revival.
            wave.heroTroops.ForEach(hero => hero.Kill());
            ForceOverGame();
        }

        EndWaveNow(isWon: false);
    }

    public void ForceOverGame() => isForceOverGame = true;

    protected virtual void DispatchEventResult(bool win)
    {
        isGameOver = true;
        ResetGameSpeedUp();
        EngineEventManager.Post(EngineEventType.BATTLE_GAME_OVER, new object[] { win });
    }

    // Usually the event says that a unit has died. With a bool it ends the wave at once.
    private static void EndWaveNow(bool isWon) => EngineEventManager.Post(EngineEventType.BATTLE_UNIT_DIE, isWon);

    private void PlayWinAnimation(Action finishCallBack)
    {
        var standing = UnitViews.Where(view => !view.mUnitLogic.IsDead).ToList();
        if (standing.Count == 0) finishCallBack();
        foreach (var view in standing) view.PlayWinAnimation(view == standing[0] ? finishCallBack : null);
    }

    // Opens the next wave. If isAllHeroOver says that the battle is lost, or if no wave is left, this ends the battle.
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
        IsResultAnnounced = true;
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
