namespace Yorunami.Client;

/// <summary>
/// The base of the screens for enhancement, evolution and awakening. Each of them lies inside the view that has opened it, and
/// lists the player's units at its lower edge. Once a screen has sent its request, it can't be left until the presentation has
/// ended.
/// </summary>
public abstract class GrowthScreen : GameView, IUnitView
{
    protected const string TooLittleGold = "jinbishuliangbuzu", NoMaterialChosen = "growthChooseMaterialFirst";

    private static readonly string[] SortKeys = ["xiyoudu", "dengji", "shuxin", "zhongzu", "leixing"];

    [Wired] public UnitList unitList = null!;
    [Wired] public UnitItem nowUnitItem = null!;
    [Wired] public SortButton sortBtn = null!;
    [Wired] public Button enterBtn = null!;

    /// <summary>The panels that slide in when the screen opens: the first from above, and the second from the right.</summary>
    [Wired] public Transform vTarget = null!, hTarget = null!;

    /// <summary>The text with the cost, and the text that says what the player is short of.</summary>
    [Wired] public Text nowGoldTxt = null!, msgTxt = null!;

    /// <summary>The text in the place of the unit. It asks for a unit, or says that no unit can be chosen yet.</summary>
    [Wired] public Text choiceTxt = null!;

    /// <summary>
    /// Covers the screen while the list is built, while the unit grows and while the screen leaves, so that nothing can be
    /// touched.
    /// </summary>
    [Wired] public SceneObject uiMask = null!;

    [Wired] public List<SceneObject> withUnit = [], withoutUnit = [];

    private bool scrollsWhenBuilt;

    /// <summary>The chosen unit, or null.</summary>
    public UserUnitData? data
    {
        get;
        protected set
        {
            field = value;
            withUnit.ForEach(part => part.SetActive(value is not null));
            withoutUnit.ForEach(part => part.SetActive(value is null));
        }
    }

    public bool listIsInitComplete { get; private set; }

    protected static DataManage Store => DataManage.GetInstance();

    protected string NoUnitChosen => AnyUnitCanGrow ? "growthChooseFirst" : "growthNobodyYet";

    /// <summary>Each growth screen has an order of its own for its list, and keeps it until the program ends.</summary>
    protected abstract int sortIndex { get; set; }

    /// <summary>Whether the unit is growing, from the request to the end of the presentation.</summary>
    protected abstract bool IsGrowing { get; set; }

    protected override bool MayClose => !IsGrowing && listIsInitComplete;

    private bool AnyUnitCanGrow => Store.unitList.Exists(unit => ObstacleOf(unit) is null);

    /// <summary>Chooses a unit. If this is called right after <see cref="GameView.Open"/>, the screen begins with it.</summary>
    public void SetData(UserUnitData unit)
    {
        if (Store.GetUserUnitData(unit.unitId) is { } owned) Choose(owned);
    }

    /// <summary>The growth screen with this template, if it is already open inside one of the screens, or null.</summary>
    public static GrowthScreen? FindOpen(string path)
    {
        var screens = ViewStackController.GetInstance().pushStack.TopDown();
        var growthScreens = screens.SelectMany(screen => screen.childViewStack.TopDown()).OfType<GrowthScreen>();
        return growthScreens.FirstOrDefault(view => view.Owner.Name == Path.GetFileName(path));
    }

    /// <summary>Chooses a unit when the player comes back from a screen that was opened from this one.</summary>
    public void Resume(UserUnitData unit)
    {
        // If the player left this screen through a unit's popup, the popup is still open and would cover the screen.
        Owner.Parent!.GetInTree<UnitAttributeMiniUI>(includeInactive: true)?.Close();
        ClearAll();
        SetData(unit);
    }

    // The player may have bought items meanwhile.
    public override void ShowAndRefresh()
    {
        base.ShowAndRefresh();
        RefreshOffer();
    }

    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Slide(fromOutside: true));

    public override IViewAnimation? PlayMoveOutAnimation() => PlayMoveOutAnimation(Slide(fromOutside: false));

    public virtual void ClearAll()
    {
        data = null;
        InviteToChoose();
        nowUnitItem.Clear();
        unitList.ClearAllItemSel();
        ShowGold();
    }

    protected static bool AreSame(UserUnitData? one, UserUnitData? other) => one is not null && one.unitId == other?.unitId;

    protected override void OnAwake()
    {
        isChildPanel = true;
        sortBtn.orders = [.. SortKeys.Select(SortButton.NameOf)];
        sortBtn.Sorted.Add(OnSortBtnEvent);
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        Listen(EngineEventType.UNIT_DELETE_UNITDATA, OnDelUnitForListEvent);
        Listen(EngineEventType.UNIT_LIST_INIT_COMPLETE, UnitListInitComplete);
        Listen(EngineEventType.MYPAGE_PLAYERMSG_UPDATE, RefreshOffer);
        IsGrowing = false;
        scrollsWhenBuilt = true;
        sortBtn.Select(sortIndex);
        ClearAll();
        BuildList();
    }

    protected override void OnUpdate()
    {
        if (IsClosed) return;
        if (!IsGrowing && unitList.IsOutdated) AdaptToChangedUnits();
        CoverWhileBusy();
    }

    // If the home screen is seen again now, its side menu stays closed.
    protected override void OnClosing() => MyPageManager.GetInstance().isOpenMenuList = false;

    protected override void OnClosed()
    {
        uiMask.SetActive(true);
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_MAIN_UNIT_EVENT);
    }

    // The unit is let go only now. Otherwise it would vanish while the screen still moves out.
    protected override void OnMoveOutComplete()
    {
        if (IsClosed) ClearAll();
    }

    protected abstract void Choose(UserUnitData unit);

    /// <summary>
    /// The language key of the reason why a unit can't grow here, or null if it can. See <see cref="UnitObstacles"/>.
    /// </summary>
    protected abstract string? ObstacleOf(UserUnitData unit);

    /// <summary>Shows the cost of what is chosen, and whether it can be done. See <see cref="Offer"/>.</summary>
    protected abstract void ShowGold();

    /// <summary>Marks what is chosen in the list, and dims the units that can't be chosen.</summary>
    protected abstract void MarkList();

    /// <summary>
    /// Starts the presentation of the unit that has grown. <see cref="data"/> is still the unit as it was. The presentation
    /// must set <see cref="IsGrowing"/> to false at its end.
    /// </summary>
    protected abstract void Present(UserUnitData grown);

    /// <summary>Lets go of the chosen materials that the player no longer has, or can't use up any more.</summary>
    protected virtual void DropMaterials(Predicate<UserUnitData> isGone) { }

    protected virtual void OnRequestFailed()
    {
        IsGrowing = false;
        ShowGold();
    }

    /// <summary>Shows the cost, and allows the growth if the player has everything that it needs.</summary>
    /// <param name="obstacleKey">The language key of the text about what is missing besides gold, or null if nothing is.</param>
    protected void Offer(int cost, string? obstacleKey = null)
    {
        var hasGold = DataManage.Player.gold >= cost;
        ShowCost(cost, hasGold ? obstacleKey : TooLittleGold);
    }

    /// <param name="obstacleKey">The language key of the text that says what must be chosen.</param>
    protected void OfferNothing(string obstacleKey)
    {
        ShowCost(0, obstacleKey);

        // The player sees this text only after a tap on the disabled button.
        msgTxt.Owner.SetActive(false);
    }

    protected void AskPlayer(string key, int cost, bool usesUpUnits, Action send)
    {
        var box = Offers.Question(key, () =>
        {
            // While the question was open, the player may have lost the gold or a chosen unit. Then the button is disabled.
            if (!IsClosed && enterBtn.Interactable) send();
        });
        box.changes = [Change.Paying(Money.Gold, cost)];
        box.isDanger = usesUpUnits;
        box.Show();
    }

    protected void Grow<T>(Action<T> fill) where T : UnitGrowthApi, new()
    {
        IsGrowing = true;
        enterBtn.Interactable = false;
        CoverWhileBusy();
        this.Ask(fill).Ended(onRefreshUnitListEvent);
    }

    private void CoverWhileBusy() => uiMask.SetActive(IsGrowing || !listIsInitComplete);

    private void RefreshOffer()
    {
        unitList.ShowUnitNum();

        // While the unit grows, the cost has already been paid.
        if (!IsGrowing) ShowGold();
    }

    private void InviteToChoose() =>
        choiceTxt.Value = LanguageManager.Get(AnyUnitCanGrow ? "growthChoose" : "growthNobodyYet");

    private void SetIsEnter(bool isEnter) => enterBtn.AllowIf(isEnter && !IsGrowing, msgTxt.Value);

    private void ShowCost(int cost, string? obstacleKey)
    {
        nowGoldTxt.Value = GlobalManager.GetThousandNum(cost, MoneyChip.LargestShown);
        msgTxt.Value = obstacleKey is null ? "" : LanguageManager.Get(obstacleKey);
        msgTxt.Owner.SetActive(obstacleKey is not null);
        SetIsEnter(obstacleKey is null);
    }

    private UnitStrengthenUIAnimation Slide(bool fromOutside)
    {
        var slide = Owner.Add<UnitStrengthenUIAnimation>();
        slide.VTarget = vTarget;
        slide.vStartPos = new Vector3(0, 600, 0);
        slide.HTarget = hTarget;
        slide.hStartPos = new Vector3(350, 0, 0);
        if (fromOutside) slide.PlaceOutside();
        return slide;
    }

    private void BuildList()
    {
        listIsInitComplete = false;
        CoverWhileBusy();
        unitList.Reload(Store.unitList, sortIndex);
    }

    private void UnitListInitComplete()
    {
        // The event may come from the list of another screen.
        if (unitList.IsBuilding) return;
        listIsInitComplete = true;
        CoverWhileBusy();
        MarkList();
        RefreshOffer();
        if (scrollsWhenBuilt) unitList.Centre(data ?? unitList.Units.FirstOrDefault(unit => ObstacleOf(unit) is null));
        scrollsWhenBuilt = false;
    }

    private void OnSortBtnEvent(int index)
    {
        if (!listIsInitComplete)
        {
            EngineLog.QuietWarning("列表未刷新完成,请等待..");
            sortBtn.Select(sortIndex);
            return;
        }

        sortIndex = index;
        unitList.OnSortEvent(index);
    }

    // Despite its name, this handles the reply to the growth request.
    private void onRefreshUnitListEvent(UnitGrowthApi answer)
    {
        if (answer.Grown is not { } unit || !AreSame(unit, data))
        {
            OnRequestFailed();
            return;
        }

        BuildList();
        Present(unit);
    }

    private void OnDelUnitForListEvent(EngineEvent e)
    {
        var unitId = DataManage.StrToInt($"{e.eventParams}");
        unitList.RemoveItemOfUnitId(unitId);
        if (data?.unitId == unitId) ClearAll();
        else DropMaterials(material => material.unitId == unitId);
    }

    private void AdaptToChangedUnits()
    {
        BuildList();
        if (data is null)
        {
            InviteToChoose();
            return;
        }

        var now = Store.GetUserUnitData(data.unitId);
        var isUnchanged = now is not null && now.mUnitId == data.mUnitId && now.exp == data.exp;
        if (isUnchanged) DropMaterials(IsNoLongerForUse);
        else ClearAll();
    }

    private static bool IsNoLongerForUse(UserUnitData material)
    {
        var now = Store.GetUserUnitData(material.unitId);
        return now is null || now.isLocked || now.IsMainUnit;
    }
}
