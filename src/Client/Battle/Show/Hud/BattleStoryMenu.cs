namespace Yorunami.Client;

/// <summary>The battle's pause menu.</summary>
public sealed class BattleStoryMenu
{
    public bool IsOpen { get; private set; }

    /// <summary>
    /// Whether the pause menu can be opened now: not during a title or a boss's entrance, not while the battle ends, and never in
    /// PVP.
    /// </summary>
    public bool CanOpen =>
        BattleManage.GetInstance() is { gamePause: false } and not PVPBattleManage
        && BattleUIManage.Running is { IsFightOn: true, isWaitGameOver: false };

    public void Open()
    {
        if (!CanOpen) return;
        IsOpen = true;
        BattleManage.Running.GamePause(true);
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;

        // Nothing listens to this event, so Open posts none.
        EngineEventManager.Post(EngineEventType.BATTLE_PAUSE, false);
        BattleManage.Running.GamePause(false);
    }

    public void Quit()
    {
        FightUnderWay.GetInstance().Decide(isWin: false);
        Close();
        BattleManage.Running.LoseFinishBattle();
    }
}
