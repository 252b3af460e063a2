namespace Yorunami.Client;

/// <summary>
/// The home screen's banners, which take turns. If the server has sent other banners since the login, they appear when the player
/// returns to the home screen.
/// </summary>
public sealed class ActivityList : Component
{
    /// <summary>The name of the banner that is shown on the guild screen, and not on the home screen.</summary>
    public const string RaidBanner = "RaidEvent";

    [Wired] public UIScrollView uiScrollView = null!;
    [Wired] public UITimer uiTimer = null!;
    [Wired] public SceneObject itemCont = null!;
    [Wired] public ToggleGroup triggerCont = null!;

    // The server's list from which the present banners were made, or null if none have been made yet.
    private List<AdvertServiceData>? shown;

    public List<AdvertItem> itemList { get; private set; } = [];
    public List<Toggle> toggleBtnList { get; private set; } = [];

    public void initData()
    {
        shown = DataManage.GetInstance().advertServiceDataList ?? [];
        uiScrollView.ClearAll();
        itemList.ForEach(item => item.Owner.DestroyNow());
        itemList = [.. shown.Where(banner => banner.name != RaidBanner).Select(ItemFor)];
        Owner.SetActive(itemList.Count > 0);
        initToggleBtn(itemList.Count);
        uiScrollView.SetDataList(itemList);
        uiScrollView.DownFun = uiTimer.Pause;
        uiScrollView.UpFun = uiTimer.Play;
        uiScrollView.MoveStartFun = uiTimer.Pause;
        uiScrollView.MoveEndFun = SetPageEvemt;
        uiTimer.StepEvent = TimerChangeEvent;
        uiTimer.RePlay();
    }

    protected override void OnStarted() => initData();

    protected override void OnEnabled()
    {
        // Whenever the server sends banners, they come in a new list.
        if (shown is not null && shown != DataManage.GetInstance().advertServiceDataList) initData();
    }

    private AdvertItem ItemFor(AdvertServiceData banner)
    {
        var item = ResoucesManage.LoadPrefab<AdvertItem>(PrefabPaths.MYPAGE_ADVERT_ITEM_PATH, itemCont)!;
        item.SetData(banner);
        return item;
    }

    private void initToggleBtn(int count)
    {
        GameUtilTool.ClearChild(triggerCont.Owner, isImmediate: true);
        toggleBtnList = [];
        for (var i = 0; i < count; i++)
        {
            var dot = ResoucesManage.LoadPrefab<Toggle>(PrefabPaths.MYPAGE_TOGGLE_BTN_PATH, triggerCont.Owner)!;
            dot.Group = triggerCont;
            dot.IsOn = i == 0;
            toggleBtnList.Add(dot);
        }
    }

    private void TimerChangeEvent() => uiScrollView.ShowNextPage();

    private void SetPageEvemt()
    {
        toggleBtnList[uiScrollView.GetNowPageIndex()].IsOn = true;
        uiTimer.RePlay();
    }
}
