using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>
/// The chat window. It covers the screen, but the view beneath isn't hidden, so that a battle or a lobby goes on there.
/// </summary>
public sealed partial class ChatControl : PopupView
{
    [Wired] public ChatTextDisplay chatDisplay = null!;
    [Wired] public SceneObject StampArea = null!, StampTrm = null!, btnStamp = null!;

    /// <summary>The panel with the player's phrases, and the button that opens it.</summary>
    [Wired] public SceneObject SettingTrm = null!, btnSettingText = null!;

    /// <summary>The radio mast behind the list. Its lamp flashes whenever a message comes.</summary>
    [Wired] public Animator mast = null!;

    private static readonly PerHost<ChatControl?> Window = new();

    public static ChatControl? instance => Window.Value == null || Window.Value.IsClosed ? null : Window.Value;

    public List<StampControl> stampItemsList { get; } = [];

    private static ChatData Store => DataManage.GetInstance().chatData;

    public static ChatControl? OpenWindow() => instance ?? InstantiateController.Open<ChatControl>(PrefabPaths.CHAT_PATH);

    public static void showOneBtnPopup(string text) => MessageBoxManage.ShowOneBtnPopup(text, enterLabel: "OK");

    public static void showPlayerInfoPopup(ChatPlayerInfo profile)
    {
        if (!profile.Card.IsOwn) ChatCheckPlayerInfo.OpenFor(profile);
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
        ClearPrivateAddressee();
    }

    public void OnDistory() => Close();

    public void FlashLamp() => mast.Restart();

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

    /// <summary>The answer also has the automatic replies of official accounts.</summary>
    public void requestFriendListApi() => this.Ask<FriendListApi>(request => request.Request());

    public void requestFriendList() => requestFriendListApi();

    public void requestOfficialMessageList(bool showLoading) =>
        this.Ask<ChatRequestOfficialListApi>(request => request.Request(showLoading)).Then(OfficialListBack);

    public void onBtnRefresh()
    {
        UiSound.Tap();
        requestOfficialMessageList(showLoading: true);
    }

    public void getGuildInfo()
    {
        var guild = DataManage.Player.societyId;
        if (guild > 0) this.Ask<SearchSimpleGuildInfoApi>(request => request.GetGuildInfo(guild));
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
        Window.Value = this;
        hasLostOpenGuildTab = false;
        InitEventListener();
        ShowPanel(showsStamps: true);
        ClearPrivateAddressee();
        onBtnAllClick();
        requestPrivateMsgList();
        requestFriendListApi();
        requestOfficialMessageList(showLoading: false);
        joinRoom();
        getGuildInfo();
    }

    protected override void OnUpdate()
    {
        ShowUnsentText();

        // If the player has lost the guild whose tab was open, this window tells them the guild's news as soon as there is some.
        // Otherwise the news waits until the window is closed.
        if (hasLostOpenGuildTab) GuildNews.TellAt(this);
    }

    protected override void OnClosing()
    {
        chatInputText.Unfocus();
        KeepDraft(inputPlace);
        StampControl.clearStampBox();
    }

    // When the scene changes, the open window is removed without being closed.
    protected internal override void OnCleared() => KeepDraft(inputPlace);

    private void InitEventListener()
    {
        chatDisplay.addEvents();
        Listen(EngineEventType.CHAT_LISTS_CHANGED, Refresh);
        Listen(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, OnShowFriendTeamDataEvent);

        // Above the list of the guild's tab is a message of the guild's master, which may have changed.
        Listen(EngineEventType.GUILE_UPDATE, updateTextSystem);
        Listen(GlobalEventType.OnExitGuild, LeaveGuildTab);

        // A text that was typed for the former guild isn't offered for the new one.
        Listen(GlobalEventType.OnJoinGuild, SwapDraft);
    }

    // The player has chosen somebody here as a partner for PVP. They appear in the lobby, which this window covers.
    private void OnShowFriendTeamDataEvent() => Close();

    private void initStamp()
    {
        // Players can't send the special stamps. These are marks that the game itself puts before some messages.
        foreach (var stamp in stampList.Where(stamp => stamp.tips != STAMP_SPECIAL_TIPS))
        {
            var item = ResoucesManage.LoadPrefab<StampControl>(PrefabPaths.CHAT_STAMP_PATH, StampArea)!;
            item.setInfo(stamp);
            stampItemsList.Add(item);
        }
    }

    private void ChoosePanel(bool showsStamps)
    {
        ShowPanel(showsStamps);
        PlayChoiceSound();
    }

    // The button for the panels always leads to the one that isn't shown.
    private void ShowPanel(bool showsStamps)
    {
        StampTrm.SetActive(showsStamps);
        btnSettingText.SetActive(showsStamps);
        SettingTrm.SetActive(!showsStamps);
        btnStamp.SetActive(!showsStamps);
    }
}
