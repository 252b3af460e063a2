namespace Yorunami.Client;

/// <summary>Runs an arena fight: against the stored team of another player, within a time limit.</summary>
public sealed class ArenaBattleManage : BattleManage
{
    private const int GameMusicMode = 1;

    public override bool IsWaveTimedOut => Arena.waveIsTimeOut;

    protected override BattleModel Model => BattleModel.Arena;

    protected override string? Music => MusicManager.GetInstance().bgSoundMode == GameMusicMode ? BattleSounds.ArenaMusic : null;

    private static ArenaManager Arena => ArenaManager.GetInstance();

    public void TimerOutEvent()
    {
        if (Queue is { IsASideDefeated: true })
        {
            Log.Warning("普通波已经在胜利结算中。。。");
            return;
        }

        Arena.waveIsTimeOut = true;
        LoseFinishBattle();
    }

    public override void SetUnitsTotalHp()
    {
        var (friend, enemy) = GetTroopsHp();
        Hud.arenaBloodBarPanel.SetFriendHP(friend.Now, friend.Total);
        Hud.arenaBloodBarPanel.SetEnemyHP(enemy.Now, enemy.Total);
        Arena.battleClearData.selfMaxHp = (int)friend.Total;
    }

    /// <summary>Stops the countdown for good. The heroes don't recover in the arena.</summary>
    public override void hpRecoveryAllFriends(Action callBack)
    {
        var isBonusWave = Arena.nowWaveMData is not null;
        Hud.PauseArenaTimer(isBonusWave);
        callBack();
    }

    /// <summary>Also pauses the countdown: it runs on real time, which the game's pause alone doesn't stop.</summary>
    public override void GamePause(bool isPause)
    {
        base.GamePause(isPause);
        if (isPause) Hud.ArenaTimerPause();
        else Hud.ArenaTimerRun();
    }

    protected override void PlayCutin()
    {
        base.PlayCutin();
        Arena.waveIsTimeOut = false;
        Arena.nowTimer = DataManage.Parameters.arenaWaveInitSecond;
        Hud.ShowArenaSceneTitle(Arena.nowWavePlayer(battleData.stageDataOfIndex), PlayCutinCallBack);
    }

    protected override void PlayCutinCallBack()
    {
        base.PlayCutinCallBack();
        SetUnitsTotalHp();
        Hud.ShowArenaBattleUI(TimerOutEvent, isBonus: false);
        Hud.arenaBloodBarPanel.SetBloodBarPlayer(Arena.nowWavePlayer(battleData.stageDataOfIndex));
    }

    protected override void PlayBossInStageShow()
    {
        EndOpening();

        // Against a boss, the actions don't move the camera.
        Settings.isCameraEffectOpen = false;
    }

    protected override void DispatchEventResult(bool win)
    {
        Arena.battleClearData.selfSurplusHp = (int)GetTroopsHp().Friend.Now;
        base.DispatchEventResult(win);
    }
}
