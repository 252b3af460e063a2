namespace Yorunami.Client;

/// <summary>
/// The gacha screen. It has a tab for each kind of currency, and shows the featured units of the current gacha.
/// </summary>
public sealed class GachaUI : ScreenView, ITabbedView
{
    public const string Music = "02_GACHA";

    public const int LargestBadge = 99;

    private const int CrystalTab = 0, PointTab = 1, TicketTab = 2;

    private static readonly GachaCurrencyType[] PointPrices =
        [GachaCurrencyType.gachaPT100, GachaCurrencyType.gachaPT1000, GachaCurrencyType.gachaPT10000];

    /// <summary>The tabs for crystals, for points and for tickets.</summary>
    [Wired] public Toggle CrystalBtn = null!, CommonBtn = null!, MemoryBtn = null!;
    [Wired] public Button MemoryBtnOther = null!, shopBtn = null!, tipBtn = null!, ratesBtn = null!;
    [Wired] public GachaCrystalUI crystalCont = null!;
    [Wired] public GachaCommonUI commonCont = null!;
    [Wired] public GachaMemoryUI memoryCont = null!;
    [Wired] public SceneObject CrysalNumItem = null!, CrysalNumFreeItem = null!, GachaPTNumItem = null!;

    /// <summary>
    /// The badges on the tabs for points and for tickets. They show for how many draws the player has enough of these.
    /// </summary>
    [Wired] public NumberTips PTNumCont = null!, TicketNumCont = null!;

    [Wired] public GachaModelList modelShowList = null!;

    [Wired] public GameImage gachaTitleBanner = null!;

    /// <summary>
    /// The current gacha's name in letters, for a gacha without a picture of its name. It is empty on the tab for tickets, which
    /// shows the name of the tickets.
    /// </summary>
    [Wired] public Text gachaTitleTxt = null!;

    [Wired] public List<SceneObject> backdrops = [];

    [Wired] public SceneObject closedNote = null!;

    public int InitTabIndex { get; set; }

    /// <summary>The index of the open tab.</summary>
    public int showType { get; private set; }

    protected override bool MayClose => !Manager.IsDrawing;

    private static GachaManager Manager => GachaManager.GetInstance();

    /// <summary>The cheapest gacha for points, open or not.</summary>
    public static MGacha? PointGacha => PointPrices
        .Select(currency => MasterDataManage.GetGachaOfPriceTypeIgnoreTime((int)currency))
        .FirstOrDefault(gacha => gacha is not null);

    public static int PointDraws => PointGacha is { price: > 0 } gacha ? DataManage.Player.gachaPt / gacha.price : 0;

    /// <summary>
    /// Presses the screen's button that shows the current gacha's details. The buttons for details on the tabs call this.
    /// </summary>
    public static void PressTipBtn() => TryGetView<GachaUI>()?.tipBtn.Clicked.Invoke();

    public void StartOnTab(int tab) => InitTabIndex = tab;

    public override void Show()
    {
        base.Show();
        SoundControll.GetInstance().CreateSound(Music);

        // While the screen is just being opened, isOpenUI is true. OnOpening then fills the screen.
        if (isOpenUI) return;

        // The player has returned from another screen.
        crystalCont.limite_shop_refresh();
        RefreshGachaNum();
        ShowUI();
    }

    public void RefreshGachaNum()
    {
        PTNumCont.SetMsgNum(Math.Min(PointDraws, LargestBadge));
        TicketNumCont.SetMsgNum(Math.Min(DataManage.Player.ticketNum, LargestBadge));
        commonCont.InitData();
        memoryCont.RefreshTicketNum();
    }

    public void RefreshGachaBanner()
    {
        var page = modelShowList.nowPageIndex;
        if (showType == CrystalTab) crystalCont.RefreshBannerIcon(page);
        else if (showType == PointTab) commonCont.RefreshBannerIcon(page);
        else memoryCont.RefreshBannerIcon(page);
    }

    /// <summary>Shows the first picture on the banner of the tickets again.</summary>
    public void RefreshTicketTable() => memoryCont.RefreshBannerIcon(index: 0);

    public void GachaRefresh(MGacha? gacha)
    {
        var hasPicture = gacha is { gachaTitleBanner: not "" };
        gachaTitleBanner.Owner.SetActive(hasPicture);
        if (hasPicture) gachaTitleBanner.ResetSprite(UIIconFactory.GACHA_BANNER_ATLAS, gacha!.gachaTitleBanner);
        var needsLetters = gacha is not null && !hasPicture && showType != TicketTab;
        gachaTitleTxt.Value = needsLetters ? gacha!.name : "";
        closedNote.SetActive(gacha is null);
        ratesBtn.Owner.SetActive(gacha is not null);

        // The other tabs have buttons of their own for the details.
        tipBtn.Owner.SetActive(showType == TicketTab && gacha is not null);
        modelShowList.RefreshData();
        RefreshGachaBanner();
    }

    public void ShowUI()
    {
        crystalCont.Owner.SetActive(showType == CrystalTab);
        commonCont.Owner.SetActive(showType == PointTab);
        memoryCont.Owner.SetActive(showType == TicketTab);
        CrysalNumItem.SetActive(showType == CrystalTab);
        CrysalNumFreeItem.SetActive(showType == CrystalTab);
        GachaPTNumItem.SetActive(showType == PointTab);
        foreach (var (tab, backdrop) in backdrops.Index()) backdrop.SetActive(tab == showType);

        // The tab for points has three prices, of which only the lowest is in use.
        if (showType == CrystalTab) crystalCont.TellChoice();
        else if (showType == PointTab) Manager.GachaCostType = GachaCurrencyType.gachaPT100;
        else Manager.GachaCostType = memoryCont.GetGachaType();
        EngineEventManager.Post(EngineEventType.GACHA_REFRESH_MODEL_SHOW);
    }

    public void ShowCrystalUIEvent(bool isSel) => Choose(CrystalTab, isSel);

    public void ShowCommonUIEvent(bool isSel) => Choose(PointTab, isSel);

    public void ShowMemoryUIEvent(bool isSel) => Choose(TicketTab, isSel);

    /// <summary>
    /// Called by <see cref="MemoryBtnOther"/>, which the template hides. Tells the player at which rank the arena and live
    /// matches open.
    /// </summary>
    public void ShowMemoryUIEvent()
    {
        MessageBoxManage.ShowOneBtnPopup(
            LanguageManager.Get("xianzaizhengzaizhunbeizhong", DataManage.Parameters.arenaPvpRankCondition));
        UiSound.Select();
    }

    public void OpenShopEvent()
    {
        if (!PlayerData.isOpenShop) return;
        Offers.OpenCrystalShop();
        UiSound.Tap();
    }

    public void ShowGachProbabilityPanel()
    {
        if (Manager.gachaData is null) GachaManager.TellClosed();
        else InstantiateController.Open<GachaProbabilityPanel>(PrefabPaths.GACHA_PROBABILITY_PANEL_PATH);
        UiSound.Tap();
    }

    protected override void OnStart()
    {
        CrystalBtn.Changed.Add(ShowCrystalUIEvent);
        CommonBtn.Changed.Add(ShowCommonUIEvent);
        MemoryBtn.Changed.Add(ShowMemoryUIEvent);
        MemoryBtnOther.Clicked.Add(ShowMemoryUIEvent);
        shopBtn.Clicked.Add(OpenShopEvent);
    }

    protected override void OnOpening()
    {
        Manager.gachaUI = this;
        Manager.RefreshType2Gacha();
        Manager.InitEventListener();
        MyPageManager.GetInstance().gachaIsNew = false;
        crystalCont.InitData();
        RefreshGachaNum();

        Listen(EngineEventType.GACHA_RERESH, e => GachaRefresh(e.eventParams as MGacha));
        Listen(EngineEventType.GACHA_LIMITE_SHOP_REFRESH, crystalCont.limite_shop_refresh);

        // The crystal shop also sells tickets, and this screen stays visible beneath it.
        Listen(EngineEventType.SHOP_NORMAL_COINBUY_BUYFINISH_EVENT, RefreshGachaNum);

        var tab = Math.Clamp(InitTabIndex, CrystalTab, TicketTab);
        Toggle[] toggles = [CrystalBtn, CommonBtn, MemoryBtn];
        toggles[tab].SetSilently(true);
        Choose(tab, isSel: true);
    }

    protected override void OnClosing()
    {
        Manager.RemoveEventListener();
        InitTabIndex = 0;
    }

    protected override void OnClosed() => SoundControll.GetInstance().DeleteFromPlayinglist(Music);

    private void OpenDetails()
    {
        if (Manager.gachaData is { webPageUrl: not "" and var page })
            CommonWebView.OpenPage(ServiceConfigUtil.PageUrl(page), "xiangxi");
    }

    private void Choose(int tab, bool isSel)
    {
        if (!isSel) return;
        showType = tab;
        ShowUI();
        PlayChoiceSound();
    }
}
