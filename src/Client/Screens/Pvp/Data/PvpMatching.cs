namespace Yorunami.Client;

/// <summary>The steps that one against one and two against two share on the way into a match.</summary>
public static class PvpMatching
{
    /// <summary>Takes the player out of whatever they wait in: a search, an invitation or a pair.</summary>
    public static void Withdraw() => SceneConstant.networkController.Ask<PVPBattleCancelFindPartner>(
        request => request.Request(DataManage.Player.playerId, EColourBattleType.UNKNOWN));

    /// <summary>The player waits for somebody, or fights.</summary>
    public static bool IsUnderWay => BattleManage.GetInstance() is PVPBattleManage { Queue.isGameOver: false }
        || PvpWaitingPanelManager.GetInstance().waitingPanel is { IsClosed: false }
        || GameView.TryGetView<PVPWaitingPanel>() != null
        || GameView.TryGetView<PVPCombinedSkillSelectUI>() != null;

    public static void LoadBattle() => SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_PVP);
}
