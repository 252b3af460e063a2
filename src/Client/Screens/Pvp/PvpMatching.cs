namespace Yorunami.Client;

/// <summary>Leads the player into a live match and out of it, for one against one as well as for two against two.</summary>
public static class PvpMatching
{
    private const int PvpTeamsTab = 1;

    /// <summary>Whether the player is looking for a live match, preparing for one, or fighting in one.</summary>
    public static bool IsUnderWay => IsInMatch
        || GameView.TryGetView<BattleSelectOneToOneControl>() is { IsSearching: true }
        || GameView.TryGetView<PVPUI2v2StandbyUI>() is { IsEngaged: true };

    /// <summary>Whether the player has a live match that isn't decided yet. The time in which it is loaded counts too.</summary>
    public static bool IsInMatch
    {
        get
        {
            var isBattleScene = SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle };
            if (!isBattleScene || !BattleData.GetInstance().isPVP) return false;

            // There is no BattleManage until the match is loaded. Until then nothing is decided.
            var isDecided = BattleManage.GetInstance()
                is PVPBattleManage { Queue: { isGameOver: true } or { IsASideDefeated: true } };
            return !isDecided;
        }
    }

    /// <summary>
    /// Whether the player's match is two against two. If there is no match, this says whether the player is in the lobby of two
    /// against two.
    /// </summary>
    public static bool IsPairs => IsInMatch
        ? BattleData.GetInstance().questData is BattlePVPQuestData { friendPVPData: not null }
        : GameView.TryGetView<PVPUI2v2StandbyUI>() != null;

    /// <summary>Opens the screen where teams are formed, at the PVP teams.</summary>
    /// <param name="page">The number of the team that is shown first, or null for the default one.</param>
    public static void FormTeam(int? page = null) =>
        InstantiateController.Open<UnitTeamUI>(PrefabPaths.UNIT_UI_NEW_PATH)?.ChangePanel(PvpTeamsTab, page);

    /// <summary>Tells the server that the player gives up their search, their invitation or their partner.</summary>
    /// <remarks>Players search without regard to their camp. So the camp isn't given here either.</remarks>
    public static void Withdraw() => SceneConstant.networkController.Ask<PVPBattleCancelFindPartner>(
        request => request.Request(DataManage.Player.playerId, EColourBattleType.UNKNOWN));

    public static void LoadBattle() => SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_PVP);

    /// <summary>Leaves a match before its end, and opens the lobby from which it began.</summary>
    public static void Leave() => LeaveFor(IsPairs ? UIShowType.PVP2V2 : UIShowType.PVP1V1);

    public static void LeaveFor(UIShowType screen)
    {
        // The home scene will open the given screen, and not the one from which the player went into the match.
        MyPageManager.GetInstance().OpenAfterBattle(screen);
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }

    /// <summary>
    /// Leads the player back to the lobby when the server has broken off the PVP connection. This has also ended the player's
    /// match or search, even if a screen still shows it.
    /// </summary>
    public static void OnMatchLost()
    {
        if (IsUnderWay) SceneConstant.routineHost.StartRoutine(LeadBack());
    }

    private static IEnumerable<Wait> LeadBack()
    {
        // If the main connection has broken too, this also waits for the new login. If the account is played elsewhere by now,
        // the game ends at that login.
        var sceneIsReady = Wait.Until(() => NoReturnSendServiceAPI.isLoginSuccess
            && SceneConstant.sceneController is { IsLeavingScene: false }
            && SceneConstant.changeSceneLoading is { IsUp: false });
        yield return sceneIsReady;
        if (!IsUnderWay) yield break;

        // A match of one against one is only practice, and isn't counted.
        var hasLost = IsInMatch && IsPairs;
        Leave();

        // A new scene removes all message boxes. So the box appears only in the home scene.
        yield return sceneIsReady;
        var note = hasLost ? "\n" + LanguageManager.Get("pvpCountsAsLost") : "";
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("pvpLetGo") + note);
    }
}
