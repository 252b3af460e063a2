namespace Yorunami.Client;

/// <summary>What one against one and two against two share on the way into a match, and on the way back from it.</summary>
public static class PvpMatching
{
    private const int PvpPanel = 1;

    /// <summary>The player waits for somebody, is on the way into a match, or fights.</summary>
    public static bool IsUnderWay => IsInMatch
        || GameView.TryGetView<BattleSelectOneToOneControl>() is { IsSearching: true }
        || GameView.TryGetView<PVPUI2v2StandbyUI>() is { IsEngaged: true };

    // From the moment at which it is found. The stage is there only some seconds later.
    public static bool IsInMatch => SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle }
        && BattleData.GetInstance().isPVP
        && BattleManage.GetInstance() is not PVPBattleManage { Queue: { isGameOver: true } or { IsASideDefeated: true } };

    public static bool IsPairs => IsInMatch
        ? BattleData.GetInstance().questData is BattlePVPQuestData { friendPVPData: not null }
        : GameView.TryGetView<PVPUI2v2StandbyUI>() != null;

    /// <param name="page">The team to begin with; otherwise the default one.</param>
    public static void FormTeam(int? page = null) =>
        InstantiateController.Open<UnitTeamUI>(PrefabPaths.UNIT_UI_NEW_PATH)?.ChangePanel(PvpPanel, page);

    /// <summary>Takes the player out of whatever they wait in: a search, an invitation or a pair.</summary>
    public static void Withdraw() => SceneConstant.networkController.Ask<PVPBattleCancelFindPartner>(
        request => request.Request(DataManage.Player.playerId, EColourBattleType.UNKNOWN));

    public static void LoadBattle() => SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_PVP);

    /// <summary>To the lobby of a match that is not over.</summary>
    public static void Leave() => LeaveFor(IsPairs ? UIShowType.PVP2V2 : UIShowType.PVP1V1);

    public static void LeaveFor(UIShowType screen)
    {
        MyPageManager.GetInstance().ForgetWayBack(screen);
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }

    /// <summary>
    /// The server has let go of the player. Whatever was under way has ended, and nothing that the screens have of it holds any
    /// more.
    /// </summary>
    public static void OnLetGo()
    {
        if (IsUnderWay) SceneConstant.routineHost.StartRoutine(LeadBack());
    }

    // A scene that is on its way comes in first, and a box would go with it. If the main line has broken too, its login may have
    // more to say.
    private static IEnumerable<Wait> LeadBack()
    {
        var arrival = Wait.Until(() => NoReturnSendServiceAPI.isLoginSuccess
            && SceneConstant.sceneController is { IsLeavingScene: false }
            && SceneConstant.changeSceneLoading is { IsUp: false });
        yield return arrival;
        if (!IsUnderWay) yield break;
        var hasLost = IsInMatch && IsPairs;
        Leave();
        yield return arrival;
        var note = hasLost ? "\n" + LanguageManager.Get("pvpCountsAsLost") : "";
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("pvpLetGo") + note);
    }
}
