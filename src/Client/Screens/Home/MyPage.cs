namespace Yorunami.Client;

/// <summary>The home screen.</summary>
public sealed partial class MyPage : GameView
{
    [Wired] public UserCurrencyList userCurrencyList = null!;
    [Wired] public UserInfoPanel userInfoPanel = null!;
    [Wired] public DoubleTimePanel expPanel = null!, goldPanel = null!;
    [Wired] public ExpNumPanel expNumPanel = null!;
    [Wired] public MenuList menuList = null!;
    [Wired] public UnitMenuList unitMenuList = null!;
    [Wired] public MiniChat miniChat = null!;
    [Wired] public CloudScript CloudAnim = null!;
    [Wired] public MyPageBgManager bgManager = null!;

    private static MyPageManager Navigation => MyPageManager.GetInstance();
    private static DataManage Store => DataManage.GetInstance();

    public override void Show()
    {
        FindOwedScene();
        base.Show();
        ShowPlayerData();
        bgManager.PlayMusic();
        if (TutorialViewController.isTutorial) Entrances.Tutorial();
        miniChat.Owner.SetActive(!TutorialViewController.isTutorial);
        this.Ask<InfoNumApi>(request => request.Request());
        AskForGuildNews();
        RaidEventManager.GetInstance().InitBaseData();
    }

    public override void Hide()
    {
        CloseMenuList();

        // The player may still be holding down a button that shows its explanation.
        OnBtnUpEvent();
        base.Hide();
    }

    public void CloseMenuList()
    {
        menuList.CloseThis();
        unitMenuList.CloseThis();
    }

    protected override void OnAwake()
    {
        // The first call creates the manager. The manager listens to CheckEvent_MyPage, so it must exist before OnEnabled posts
        // this event.
        RaidEventManager.GetInstance();
        isHideParentPanel = true;
        escapeFlg = false;

        // The overlay hides this screen until it is ready.
        SceneConstant.changePageLoading.NoAnimationShow();
        base.OnAwake();
        AddListeners();
        GameInitialization.GetInstance()?.CloseBGM();
    }

    protected override void OnStart()
    {
        Navigation.myPageUI = this;

        // Reading this property starts the practice store, which then reports the purchases that are still open.
        _ = PaymentManager.Instance.storeController;
        ShowPlayerData();
        BindButtons();
        PlayStoryBtnEff();
        OpenChildUI();
        TellOfLastFight();
        HandInFightResults();
    }

    protected override void OnClosing() => miniChat.Close();

    protected override void OnClosed() => CloudAnim.Stop();

    protected override void OnEnabled()
    {
        // The last battle may have run at another speed.
        Clock.Scale = 1;

        // Tells the guides that the player sees this screen, unless another screen is about to open above it.
        if (Navigation.uiShowType == UIShowType.MyPage && GameUtilTool.IsViewTop(Owner))
            GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);

        PaymentManager.Instance.CheckProduct();
        GlobalEvent.inst.Dispatch(RaidEventManager.MEvent.CheckEvent_MyPage, this);
    }

    protected override void OnUpdate()
    {
        // Esc only closes the menus, since no screen lies beneath this one.
        escapeFlg = menuList.IsOpen || unitMenuList.isOpen;
        TellNext();
        OpenMenuIfAsked();
    }

    protected override void OnBackKey()
    {
        CloseMenuList();
        UiSound.Cancel();
    }

    protected override void OnDestroy()
    {
        // The figure is destroyed with this screen, so the next home screen must make a new one.
        Navigation.mainUnitid = -1;
        Navigation.mainUnitModel = null;
        base.OnDestroy();
    }

    private void AddListeners()
    {
        // After the login bonus comes the reward of the last week of live matches, if there is one.
        Listen(EngineEventType.LOGIN_BONUS_COMPLETE_EVENT, OpenPVPEndRewardUI);
        Listen(EngineEventType.MYPAGE_REFRESH_MAIN_UNIT_EVENT, ShowModel);
        Listen(EngineEventType.MYPAGE_REFRESH_INFO_NUM_EVENT, RefreshInfoNumEvent);
        Listen(EngineEventType.MYPAGE_PLAYERMSG_UPDATE, UpDatePlayerMsgEvent);
        Listen(EngineEventType.BOX_UPDATE_MSG_NUM, UpDateBoxNumEvent);
        Listen(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT, RefreshNewIcon);
        Listen(EngineEventType.MYPAGE_GUILD_NEW_EVENT, RefreshNewIcon);
        Listen(EngineEventType.GUILD_NEWS_WAITING, AskForGuildNews);
        Listen(EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE, RefreshFriendReceivedAppNum);
        Listen(EngineEventType.MYPAGE_REFRESH_HEAD_ICON, RefreshHeadEvent);
        Listen(EngineEventType.MYPAGE_CHECK_PLAYER_RANK_UP, CheckPlayerRankUpEvent);
        Listen(EngineEventType.TUTORIAL_END, () => miniChat.Owner.SetActive(true));
        Listen(GlobalEventType.FirstClear, FindOwedScene);
    }

    // Asks even while another screen covers this one. So the news has already come when the player returns.
    private void AskForGuildNews() => this.Ask<SearchDynamicMessageApi>(request => request.SearchMessage(showsWaitPanel: false));

    private void ShowPlayerData()
    {
        UpDatePlayerMsgEvent();
        ShowModel();
        bgManager.Refresh();
    }

    private void UpDatePlayerMsgEvent()
    {
        if (Store.playerData is null) return;
        userCurrencyList.RefreshData();
        userInfoPanel.RefreshData();
        expPanel.Refresh();
        goldPanel.Refresh();
        RefreshBadges();
    }

    private void OpenMenuIfAsked()
    {
        if (!Navigation.isOpenMenuList) return;
        Navigation.isOpenMenuList = false;
        menuList.OpenThis();
    }

    private void OnInfoHeld(bool isHeld) =>
        HandleAndPost(isHeld, EngineEventType.MYPAGE_OPEN_EXP_PANEL_EVENT, OpenExpNumPanelEvent);

    private void OpenExpNumPanelEvent(bool isHeld)
    {
        if (isHeld) expNumPanel.Show();
        else expNumPanel.Hide();
    }

    private void RefreshHeadEvent()
    {
        if (Owner.IsActive) userInfoPanel.ShowHeadIcon();
    }

    private static void CheckPlayerRankUpEvent()
    {
        if (PresentBoxManager.GetInstance().isLevelUp) Entrances.RankUp(DataManage.Player.rank);
    }
}
