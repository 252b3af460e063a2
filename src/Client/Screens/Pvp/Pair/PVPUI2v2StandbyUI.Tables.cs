namespace Yorunami.Client;

// The three tables of players, and the one who is chosen among them.
public sealed partial class PVPUI2v2StandbyUI
{
    [Wired] public TabBar tabs = null!;
    [Wired] public PlayerInfoList playerList = null!;
    [Wired] public PlayerInfoPanel playerInfoPanel = null!;
    [Wired] public SceneObject noSelPanel = null!, emptyNote = null!;
    [Wired] public Text emptyTxt = null!, sbBtnTxt = null!;
    [Wired] public Button startBattleBtn = null!, startRandomBattleBtn = null!;
    [Wired] public UITimer uiTimer = null!;

    private bool isRequestRefresh = true;

    /// <summary>One of <see cref="LobbyTable"/>.</summary>
    public int tableIndex { get; private set; } = -1;

    /// <summary>The chosen player.</summary>
    public PVPUserData? oldData { get; private set; }

    private List<PVPUserData> Table => tableIndex switch
    {
        LobbyTable.Friends => Lobby.PVPFriendDataList,
        LobbyTable.GuildMates => Lobby.PVPGuildMemberDataList,
        _ => Lobby.PVPOtherPlayerDataList,
    };

    private PVPUserData? ChosenInTable => Table.Find(player => player.playerId == oldData?.playerId);

    public void OnClickRefreshBtn()
    {
        if (!isRequestRefresh) return;
        isRequestRefresh = false;
        RequestPVPUserDataList();
        UiSound.Tap();
    }

    /// <summary>Nobody is chosen any more, and the view with the chosen player's team closes.</summary>
    public void HidePlayerInfoPanel()
    {
        if (oldData is not null) playerList.CancelSel(oldData);
        ShowChosen(null);
        RunOrRestTimer();
        EngineEventManager.Post(EngineEventType.PLAYER_INFO_ITEM_CANCELSEL_EVENT);
    }

    private void ListenToTheTables()
    {
        Listen(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, OnShowFriendTeamDataEvent);
        Listen(EngineEventType.PVP_ADD_FRIEND_EVENT, OnAddFriendEvent);
    }

    private void ShowFirstTable()
    {
        uiTimer.StepEvent = OnTimeStepEvent;
        playerList.ClearAll();
        emptyNote.SetActive(false);
        ShowChosen(null);
        tabs.Select(0);
        ChooseTable(0);
    }

    private void ChooseTable(int tab)
    {
        tableIndex = tab + LobbyTable.Friends;
        RequestPVPUserDataList();
    }

    // Nobody waits for the timer's refresh, so it must not take the screen from under the finger. Townspeople invite whoever
    // keeps looking at the tables: in the chat only persons may cut in.
    private void OnTimeStepEvent()
    {
        if (ChatControl.instance is null) RequestPVPUserDataList(isAwaited: false);
    }

    private void RequestPVPUserDataList(bool isAwaited = true)
    {
        uiTimer.Pause();
        this.Ask<PVPFindFriendListApi>(request =>
        {
            request.needLoadingView = isAwaited;
            request.Request(tableIndex);
        }).Then(OnFindPlayerDataComplete).Ended(AwaitNextRefresh);
    }

    // Also after a refusal, or the tables would stand still from then on.
    private void AwaitNextRefresh()
    {
        isRequestRefresh = true;
        uiTimer.RePlay();
        RunOrRestTimer();
    }

    // The last match may be booked only while the player is here, since its other persons fight on for a while. The camps' week
    // may end meanwhile, too.
    private void OnFindPlayerDataComplete()
    {
        SetPVPPlayerDataList();
        ShowPVPData();
        ShowCamps();
    }

    // Somebody who was picked in the chat may stand in no table, and the next refresh would send them away.
    private void RunOrRestTimer() => uiTimer.isPause = phase != Phase.Free || (oldData is not null && ChosenInTable is null);

    private void SetPVPPlayerDataList()
    {
        playerList.SetPlayerList(Table);
        emptyNote.SetActive(Table.Count == 0);
        emptyTxt.Value = tableIndex switch
        {
            LobbyTable.Friends => LanguageManager.Get("pvpNoFriends"),
            LobbyTable.GuildMates => LanguageManager.Get("pvpNoGuildMates"),
            _ => LanguageManager.Get("pvpNoOthers"),
        };
        RefreshPlayerInfoPanelStatus();
    }

    private void RefreshPlayerInfoPanelStatus()
    {
        if (oldData is null) return;
        if (ChosenInTable is { playerState: PlayerStatus.ONLINE_PVP_WAITING }) playerList.SelItem(oldData);
        else HidePlayerInfoPanel();
    }

    private void OnPlayerTapped(PVPUserData player)
    {
        if (playerList.IsSelected(player)) HidePlayerInfoPanel();
        else Decide(player, EngineEventType.PLAYER_INFO_ITEM_SELECTED_EVENT, OnSelPlayerItemEvent);
    }

    private void OnSelPlayerItemEvent(PVPUserData player)
    {
        if (oldData is not null) playerList.CancelSel(oldData);
        oldData = player;
        playerList.SelItem(player);
        this.Ask<PVPShowFriendTeamDataApi>(request => request.Request(player.playerId)).Refused(HidePlayerInfoPanel);
    }

    private void OnShowFriendTeamDataEvent(EngineEvent e)
    {
        if (oldData is not null) playerList.CancelSel(oldData);
        ShowChosen(e.eventParams as PVPUserData);
        if (ChosenInTable is { } listed) playerList.SelItem(listed);
        RunOrRestTimer();
    }

    private void ShowChosen(PVPUserData? player)
    {
        oldData = player;
        playerInfoPanel.Owner.SetActive(false);
        playerInfoPanel.SetData(player);
        playerInfoPanel.Owner.SetActive(player is not null);
        noSelPanel.SetActive(player is null);
        sbBtnTxt.Value = player is null ? LanguageManager.Get("yaoqing") : LanguageManager.Get("pvpInviteThem", player.name);
        startBattleBtn.AllowIf(player is not null, LanguageManager.Get("pvpChooseFirst"));
        startRandomBattleBtn.AllowIf(player is null, LanguageManager.Get("pvpUnchooseFirst"));
    }

    private void OnAddFriendEvent()
    {
        if (oldData is not null) this.Ask<FriendApplyApi>(request => request.Request(oldData.playerId));
    }
}
