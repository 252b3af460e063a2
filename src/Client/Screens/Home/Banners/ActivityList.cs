namespace Yorunami.Client;

/// <summary>The turning banners. A list that has come since the login shows when the player is back at home.</summary>
public sealed class ActivityList : Component
{
    /// <summary>This banner belongs to the guild screen.</summary>
    public const string RaidBanner = "RaidEvent";

    [Wired] public UIScrollView uiScrollView = null!;
    [Wired] public UITimer uiTimer = null!;
    [Wired] public SceneObject itemCont = null!;
    [Wired] public ToggleGroup triggerCont = null!;

    private List<AdvertServiceData>? shown;

    public List<AdvertItem> itemList { get; private set; } = [];
    public List<Toggle> toggleBtnList { get; private set; } = [];

    public void initData()
    {
        shown = DataManage.GetInstance().advertServiceDataList ?? [];
        uiScrollView.ClearAll();
        itemList.ForEach(page => page.Owner.DestroyNow());
        itemList = [.. shown.Where(banner => banner.name != RaidBanner).Select(PageOf)];
        Owner.SetActive(itemList.Count > 0);
        initToggleBtn(itemList.Count);
        uiScrollView.SetDataList(itemList);
        uiScrollView.DownFun = uiScrollView.MoveStartFun = uiTimer.Pause;
        (uiScrollView.UpFun, uiScrollView.MoveEndFun) = (uiTimer.Play, SetPageEvemt);
        uiTimer.StepEvent = TimerChangeEvent;
        uiTimer.RePlay();
    }

    protected override void OnStarted() => initData();

    protected override void OnEnabled()
    {
        if (shown is not null && shown != DataManage.GetInstance().advertServiceDataList) initData();
    }

    private AdvertItem PageOf(AdvertServiceData banner)
    {
        var page = ResoucesManage.LoadPrefab<AdvertItem>(PrefabPaths.MYPAGE_ADVERT_ITEM_PATH, itemCont)!;
        page.SetData(banner);
        return page;
    }

    private void initToggleBtn(int count)
    {
        GameUtilTool.ClearChild(triggerCont.Owner, isImmediate: true);
        toggleBtnList = [.. Enumerable.Range(0, count)
            .Select(_ => ResoucesManage.LoadPrefab<Toggle>(PrefabPaths.MYPAGE_TOGGLE_BTN_PATH, triggerCont.Owner)!)];
        foreach (var (index, dot) in toggleBtnList.Index()) (dot.Group, dot.IsOn) = (triggerCont, index == 0);
    }

    private void TimerChangeEvent() => uiScrollView.ChangePageIndex(uiScrollView.GetNowPageIndex() - 1);

    private void SetPageEvemt()
    {
        toggleBtnList[uiScrollView.GetNowPageIndex()].IsOn = true;
        uiTimer.RePlay();
    }
}
