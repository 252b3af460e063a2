namespace Yorunami.Client;

public sealed partial class BattleUIManage
{
    private bool isWin;

    /// <summary>
    /// Whether the player's side has won a match of two against two: at first as this client sees it, then as the server says.
    /// </summary>
    public bool pvp2V2IsWin { get; set; }

    // A victory counts as soon as the last enemy is beaten. The server is told seconds later, when the last blow has been shown.
    protected override void OnLateFrame()
    {
        var fight = FightUnderWay.GetInstance();
        if (fight.IsOpen && BattleManage.GetInstance() is { IsVictoryDue: true }) fight.Decide(isWin: true);
    }

    private void ListenForEnd()
    {
        Listen(EngineEventType.BATTLE_GAME_OVER, GameEnd);
        Listen(EngineEventType.ARENA_BATTLE_END_EVENT, OnArenaBattleEndEvent);
        Listen(EngineEventType.PVP_BATTLE_2V2_END, OnPVP2v2BattleEndEvent);
    }

    private void GameEnd(EngineEvent e)
    {
        // Whether the player has won and, only after a live match, the report for the server.
        var result = (object[])e.eventParams!;
        isWin = (bool)result[0];
        Countdown.Stop();
        switch (BattleManage.Running)
        {
            case ArenaBattleManage:
                this.Ask<ArenaBattleEndApi>(request => request.Request(isWin));
                break;
            case RaidBattleManage raid:
                ShowEnding(BattleEndingKind.RaidResult, raid.isTimeOver);
                break;
            case PVPBattleManage when pvpTypeIs2v2:
                this.Ask<PVP2v2BattleResultApi>(request => request.Request((string)result[1], isWin));
                break;
            case PVPBattleManage:
                ShowEnding(BattleEndingKind.PvpResult);
                break;
            // Here isWaitGameOver means that the player has given up the quest. Then no revival is offered.
            case var _ when isWin || isWaitGameOver:
                TellClosingScene(() => ShowEnding(BattleEndingKind.QuestResult));
                break;
            default:
                ShowEnding(BattleEndingKind.DefeatPanel);
                break;
        }

        isWaitGameOver = false;
        isBeforTutorial = false;
    }

    private void OnArenaBattleEndEvent(EngineEvent e)
    {
        // The server's reply has set the arena's time back to a full one. But the result screen scores the time that was left.
        KeepArenaTime(Countdown.SecondsLeft);
        ShowEnding(BattleEndingKind.ArenaResult, ArenaManager.GetInstance().waveIsTimeOut);
    }

    private void OnPVP2v2BattleEndEvent(EngineEvent e)
    {
        isWin = pvp2V2IsWin;
        ShowEnding(BattleEndingKind.PvpResult);
    }

    private void ShowEnding(BattleEndingKind kind, bool isTimeOver = false) =>
        ShowGuard.Try(() => Canvas.ShowEnding(new BattleEnding(kind, isWin, isTimeOver)));
}
