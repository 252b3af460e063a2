using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>
/// The chat window. It covers the screen and hides nothing, so that a battle or a lobby goes on beneath it. This file holds
/// its life, its panels and what its links open.
/// </summary>
public sealed partial class ChatControl : PopupView
{
    [Wired] public ChatTextDisplay chatDisplay = null!;
    [Wired] public SceneObject StampArea = null!, StampTrm = null!, SettingTrm = null!, btnStamp = null!, btnSettingText = null!;

    /// <summary>It sends whenever somebody speaks.</summary>
    [Wired] public Animator mast = null!;

    private static readonly PerHost<ChatControl?> Window = new();

    /// <summary>The open window, if there is one.</summary>
    public static ChatControl? instance => Window.Value == null || Window.Value.IsClosed ? null : Window.Value;

    public List<StampControl> stampItemsList { get; } = [];

    private static ChatData Store => DataManage.GetInstance().chatData;

    /// <summary>The window that is open already, or a new one.</summary>
    public static ChatControl? OpenWindow() => instance ?? InstantiateController.Open<ChatControl>(PrefabPaths.CHAT_PATH);

    public static void showOneBtnPopup(string text) => MessageBoxManage.ShowOneBtnPopup(text, enterLabel: "OK");

    public static void showPlayerInfoPopup(ChatPlayerInfo profile)
    {
        if (!profile.Card.IsPlayer) ChatCheckPlayerInfo.OpenFor(profile);
    }

    public static void showCheckPlyerInfo(ChatPlayerInfo? profile)
    {
        if (profile is not null) showPlayerInfoPopup(profile);
    }

    public static void showUnitPanel(int mUnitId)
    {
        var unit = new UserUnitData { listType = UnitOrigin.Display };
        unit.SetMUnitID(mUnitId);
        UnitAttributeMiniUI.OpenFor(unit);
    }

    public static void showDiscPanel(int mDiscId) => DiskCommonInfoControl.OpenFor(mDiscId);

    public void onCloseBtnClick()
    {
        Close();
        addNameToPrivate("");
    }

    public void OnDistory() => Close();

    public void oneMsgAdded() => chatDisplay.addChatItemFromServer();

    public void onChatHyperLinkClick(ChatHyperLinkData? link)
    {
        switch (link)
        {
            case null or { ID: -1 }:
                Log.Err("ChatHyperLinkData is null!");
                break;
            case { curLinkType: ChatHyperLinkData.LinkType.DISC_TYPE }:
                showDiscPanel(link.ID);
                break;
            case { curLinkType: ChatHyperLinkData.LinkType.UNIT_TYPE }:
                showUnitPanel(link.ID);
                break;
            case { curLinkType: ChatHyperLinkData.LinkType.PLAYER_TYPE } when link.ID != DataManage.Player.playerId:
                sendCheckPlyerInfo(link.ID);
                break;
        }
    }

    public void sendCheckPlyerInfo(int playerId) =>
        this.Ask<ChatCheckPlayerInfoApi>(request => request.Request(playerId))
            .Then(answer => showPlayerInfoPopup(answer.Profile));

    public void Send_ApplyFriend(int playerId)
    {
        this.Ask<FriendApplyApi>(request => request.Request(playerId));
        UiSound.Play("_18_Friend");
    }

    public void onBtnStampClick() => ChoosePanel(showsStamps: true);

    public void onBtnSettingTextClick() => ChoosePanel(showsStamps: false);

    public void requestPrivateMsgList()
    {
        if (!Store.isRequestPrivateList) this.Ask<ChatRequestPrivateListApi>(request => request.Request());
    }

    /// <summary>Its reply brings the automatic replies of official accounts.</summary>
    public void requestFriendListApi() => this.Ask<FriendListApi>(request => request.Request());

    public void requestFriendList() => requestFriendListApi();

    public void requestOfficialMessageList(bool showLoading) =>
        this.Ask<ChatRequestOfficialListApi>(request => request.Request(showLoading)).Then(OfficialListBack);

    public void onBtnRefresh()
    {
        UiSound.Tap();
        requestOfficialMessageList(showLoading: true);
    }

    /// <summary>Its reply brings the guild's public message.</summary>
    public void getGuildInfo()
    {
        if (DataManage.Player.societyId is > 0 and var guild)
        {
            this.Ask<SearchSimpleGuildInfoApi>(
                request => request.GetGuildInfo(guild));
        }
    }

    protected override void OnAwake()
    {
        btnSociety.SetActive(PlayerData.isOpenGuild);
        RememberLayout();
        initStamp();
        ListRooms();
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        (Window.Value, hasLostGuild) = (this, false);
        InitEventListener();
        ShowPanel(showsStamps: true);
        addNameToPrivate("");
        onBtnAllClick();
        requestPrivateMsgList();
        requestFriendListApi();
        requestOfficialMessageList(showLoading: false);
        joinRoom();
        getGuildInfo();
    }

    protected override void OnUpdate()
    {
        ShowWhatCameBack();

        // Other news waits until the player has done talking.
        if (hasLostGuild) GuildNews.TellAt(this);
    }

    protected override void OnClosing()
    {
        chatInputText.Unfocus();
        LeaveInput(place);
        StampControl.clearStampBox();
    }

    protected internal override void OnCleared() => LeaveInput(place);

    private void InitEventListener()
    {
        chatDisplay.addEvents();
        Listen(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, OnShowFriendTeamDataEvent);
        Listen(EngineEventType.GUILE_UPDATE, OfficialListBack);
        Listen(GlobalEventType.OnExitGuild, LeaveGuildTab);
        Listen(GlobalEventType.OnJoinGuild, TurnInput);
    }

    // Somebody picked here as a partner steps onto the lobby's stage, which this window covers.
    private void OnShowFriendTeamDataEvent() => Close();

    private void initStamp()
    {
        foreach (var stamp in stampList.Where(stamp => stamp.tips != STAMP_SPECIAL_TIPS))
        {
            stampItemsList.Add(ResoucesManage.LoadPrefab<StampControl>(PrefabPaths.CHAT_STAMP_PATH, StampArea)!);
            stampItemsList[^1].setInfo(stamp);
        }
    }

    private void ChoosePanel(bool showsStamps)
    {
        ShowPanel(showsStamps);
        PlayChoiceSound();
    }

    // One button stands beside the input: it leads to the panel that is not shown.
    private void ShowPanel(bool showsStamps)
    {
        StampTrm.SetActive(showsStamps);
        btnSettingText.SetActive(showsStamps);
        SettingTrm.SetActive(!showsStamps);
        btnStamp.SetActive(!showsStamps);
    }
}
