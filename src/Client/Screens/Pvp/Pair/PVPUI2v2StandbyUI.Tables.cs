namespace Yorunami.Client;

// This part shows the lobby's three lists of players (friends, guild mates and others), and the player who is chosen in them.
public sealed partial class PVPUI2v2StandbyUI
{
    [Wired] public TabBar tabs = null!;
    [Wired] public PlayerInfoList playerList = null!;
    [Wired] public PlayerInfoPanel playerInfoPanel = null!;
    [Wired] public SceneObject noSelPanel = null!, emptyNote = null!;
    [Wired] public Text emptyTxt = null!;

    /// <summary>The button that invites the chosen player, and its label.</summary>
    [Wired] public Button startBattleBtn = null!;
    [Wired] public Text sbBtnTxt = null!;

    [Wired] public Button startRandomBattleBtn = null!;
    [Wired] public UITimer uiTimer = null!;

    // Whether the refresh button works. After a tap it doesn't, until the server has answered.
    private bool isRequestRefresh = true;

    /// <summary>Which list of players is open: friends, guild mates or others, as a number of <see cref="LobbyList"/>.</summary>
    public int tableIndex { get; private set; } = -1;

    /// <summary>The chosen player, or null.</summary>
    public PVPUserData? oldData { get; private set; }

    private List<PVPUserData> OpenList => tableIndex switch
    {
        LobbyList.Friends => Lobby.PVPFriendDataList,
        LobbyList.GuildMates => Lobby.PVPGuildMemberDataList,
        _ => Lobby.PVPOtherPlayerDataList,
    };

    private PVPUserData? ChosenInList => OpenList.Find(player => player.playerId == oldData?.playerId);

    public void OnClickRefreshBtn()
    {
        if (!isRequestRefresh) return;
        isRequestRefresh = false;
        RequestPVPUserDataList();
        UiSound.Tap();
    }

    /// <summary>Takes back the choice of a player. The popup with their team closes, too.</summary>
    public void HidePlayerInfoPanel()
    {
        if (oldData is not null) playerList.CancelSel(oldData);
        ShowChosen(null);
        RunOrRestRefreshTimer();
        EngineEventManager.Post(EngineEventType.PLAYER_INFO_ITEM_CANCELSEL_EVENT);
    }

    private void ListenForChoices()
    {
        Listen(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, OnShowFriendTeamDataEvent);
        Listen(EngineEventType.PVP_ADD_FRIEND_EVENT, OnAddFriendEvent);
    }

    private void ShowFirstList()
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
        // The tabs are in the order of LobbyList, which begins with the friends.
        tableIndex = tab + LobbyList.Friends;
        RequestPVPUserDataList();
    }

    private void OnTimeStepEvent()
    {
        // After a request for the lists, a townsperson may invite the player. That shouldn't interrupt a player who is chatting.
        var isChatting = ChatControl.instance is not null;
        if (!isChatting) RequestPVPUserDataList(showsLoadingView: false);
    }

    private void RequestPVPUserDataList(bool showsLoadingView = true)
    {
        uiTimer.Pause();
        this.Ask<PVPFindFriendListApi>(request =>
        {
            request.needLoadingView = showsLoadingView;
            request.Request(tableIndex);
        }).Then(OnFindPlayerDataComplete).Ended(AwaitNextRefresh);
    }

    // This also runs after a refusal. Otherwise the lists would never be refreshed again.
    private void AwaitNextRefresh()
    {
        isRequestRefresh = true;
        uiTimer.RePlay();
        RunOrRestRefreshTimer();
    }

    private void OnFindPlayerDataComplete()
    {
        SetPVPPlayerDataList();

        // The server may have counted the player's last match after the lobby had opened. So the player's record is shown again.
        ShowPVPData();

        // The camps' week may have ended.
        ShowCamps();
    }

    private void RunOrRestRefreshTimer()
    {
        // A player who was chosen in the chat may be in none of the lists. The next refresh would take back that choice, so the
        // timer rests.
        var isFromElsewhere = oldData is not null && ChosenInList is null;
        uiTimer.isPause = phase != Phase.Free || isFromElsewhere;
    }

    private void SetPVPPlayerDataList()
    {
        playerList.SetPlayerList(OpenList);
        emptyNote.SetActive(OpenList.Count == 0);
        emptyTxt.Value = tableIndex switch
        {
            LobbyList.Friends => LanguageManager.Get("pvpNoFriends"),
            LobbyList.GuildMates => LanguageManager.Get("pvpNoGuildMates"),
            _ => LanguageManager.Get("pvpNoOthers"),
        };
        RefreshPlayerInfoPanelStatus();
    }

    private void RefreshPlayerInfoPanelStatus()
    {
        if (oldData is null) return;
        if (ChosenInList is { playerState: PlayerStatus.ONLINE_PVP_WAITING }) playerList.SelItem(oldData);
        else HidePlayerInfoPanel();
    }

    private void OnPlayerTapped(PVPUserData player)
    {
        if (playerList.IsSelected(player)) HidePlayerInfoPanel();
        else HandleAndPost(player, EngineEventType.PLAYER_INFO_ITEM_SELECTED_EVENT, OnSelPlayerItemEvent);
    }

    private void OnSelPlayerItemEvent(PVPUserData player)
    {
        if (oldData is not null) playerList.CancelSel(oldData);
        oldData = player;
        playerList.SelItem(player);

        // The panel shows the player only when the server has sent their team.
        this.Ask<PVPShowFriendTeamDataApi>(request => request.Request(player.playerId)).Refused(HidePlayerInfoPanel);
    }

    // Called when the server has sent the team of a chosen player. The player may also have been chosen in the chat.
    private void OnShowFriendTeamDataEvent(EngineEvent e)
    {
        if (oldData is not null) playerList.CancelSel(oldData);
        ShowChosen(e.eventParams as PVPUserData);
        if (ChosenInList is { } listed) playerList.SelItem(listed);
        RunOrRestRefreshTimer();
    }

    private void ShowChosen(PVPUserData? player)
    {
        oldData = player;

        // Switching the panel off and on lets the new player's figure walk in.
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
