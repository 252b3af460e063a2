namespace Yorunami.Client;

/// <summary>
/// What enhancement, evolution and awakening share. Each lies inside the view that opened it, has the player's units at its
/// foot, and can't be left from its request to the end of the presentation.
/// </summary>
public abstract class GrowthScreen : GameView, IUnitView
{
    protected const string TooLittleGold = "jinbishuliangbuzu", NoMaterialChosen = "growthChooseMaterialFirst";

    private static readonly string[] SortKeys = ["xiyoudu", "dengji", "shuxin", "zhongzu", "leixing"];

    [Wired] public UnitList unitList = null!;
    [Wired] public UnitItem nowUnitItem = null!;
    [Wired] public SortButton sortBtn = null!;
    [Wired] public Button enterBtn = null!;
    [Wired] public Transform vTarget = null!, hTarget = null!;

    /// <summary>The cost, and what the player is short of.</summary>
    [Wired] public Text nowGoldTxt = null!, msgTxt = null!;

    /// <summary>Where the unit will be: asks for one, or says that none can be chosen yet.</summary>
    [Wired] public Text choiceTxt = null!;

    /// <summary>Takes the touches while the list is built, while the unit grows and while the screen leaves.</summary>
    [Wired] public SceneObject uiMask = null!;

    /// <summary>What shows only with a unit, and only without one.</summary>
    [Wired] public List<SceneObject> withUnit = [], withoutUnit = [];

    private bool owesReveal;

    /// <summary>The chosen unit.</summary>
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

    /// <summary>The language key of why nothing can be done before a choice.</summary>
    protected string NoUnitChosen => CanChoose ? "growthChooseFirst" : "growthNobodyYet";

    /// <summary>Kept for the run, for each of the screens.</summary>
    protected abstract int sortIndex { get; set; }

    /// <summary>From the request to the end of the presentation.</summary>
    protected abstract bool IsGrowing { get; set; }

    protected override bool MayClose => !IsGrowing && listIsInitComplete;

    private bool CanChoose => Store.unitList.Exists(unit => BarFrom(unit) is null);

    /// <summary>Begins with this unit; openers call it right after <see cref="GameView.Open"/>.</summary>
    public void SetData(UserUnitData unit)
    {
        if (Store.GetUserUnitData(unit.unitId) is { } owned) Choose(owned);
    }

    /// <summary>The growth screen of that template, if it waits beneath the screen on top.</summary>
    public static GrowthScreen? Waiting(string path) => ViewStackController.GetInstance().pushStack.TopDown()
        .SelectMany(screen => screen.childViewStack.TopDown()).OfType<GrowthScreen>()
        .FirstOrDefault(view => view.Owner.Name == Path.GetFileName(path));

    /// <summary>Comes back from under a screen that a unit's popup led to, with this unit chosen.</summary>
    public void Resume(UserUnitData unit)
    {
        Owner.Parent!.GetInTree<UnitAttributeMiniUI>(includeInactive: true)?.Close();
        ClearAll();
        SetData(unit);
    }

    // Items may have been bought meanwhile.
    public override void ShowAndRefresh()
    {
        base.ShowAndRefresh();
        RefreshOffer();
    }

    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Slide(fromOutside: true));

    public override IViewAnimation? PlayMoveOutAnimation() => PlayMoveOutAnimation(Slide(fromOutside: false));

    /// <summary>Back to no unit chosen.</summary>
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
        (IsGrowing, owesReveal) = (false, true);
        sortBtn.Select(sortIndex);
        ClearAll();
        BuildList();
    }

    protected override void OnUpdate()
    {
        if (IsClosed) return;
        if (!IsGrowing && unitList.IsOutdated) FollowUnits();
        uiMask.SetActive(IsGrowing || !listIsInitComplete);
    }

    protected override void OnClosing() => MyPageManager.GetInstance().isOpenMenuList = false;

    protected override void OnClosed()
    {
        uiMask.SetActive(true);
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_MAIN_UNIT_EVENT);
    }

    // Emptied only now, or the unit would vanish before the screen moves.
    protected override void OnMoveOutComplete()
    {
        if (IsClosed) ClearAll();
    }

    protected abstract void Choose(UserUnitData unit);

    /// <summary>What bars a unit from being chosen first: see <see cref="UnitBars"/>.</summary>
    protected abstract string? BarFrom(UserUnitData unit);

    /// <summary>Shows the cost of what is chosen, and whether it can be done: see <see cref="Offer"/>.</summary>
    protected abstract void ShowGold();

    /// <summary>Gives a list that was built anew the masks and marks of what is chosen.</summary>
    protected abstract void MarkList();

    /// <summary>
    /// <see cref="data"/> is still the unit as it was. Whatever is begun here must end <see cref="IsGrowing"/>.
    /// </summary>
    protected abstract void Present(UserUnitData grown);

    /// <summary>Lets go of the materials that this says have left the box.</summary>
    protected virtual void DropMaterials(Predicate<UserUnitData> isGone) { }

    protected virtual void OnRequestFailed()
    {
        IsGrowing = false;
        ShowGold();
    }

    /// <param name="lack">The language key of what else the player is short of, if anything.</param>
    protected void Offer(int cost, string? lack = null)
    {
        var goldIsNeed = DataManage.Player.gold >= cost;
        ShowCost(cost, goldIsNeed ? lack : TooLittleGold);
    }

    /// <param name="missing">The language key of what must be chosen first.</param>
    protected void OfferNothing(string missing)
    {
        ShowCost(0, missing);
        msgTxt.Owner.SetActive(false);
    }

    /// <summary>A question that shows the player's gold before and after.</summary>
    protected void Ask(string key, int cost, bool usesUpUnits, Action send)
    {
        var box = Offers.Question(key, () =>
        {
            if (!IsClosed && enterBtn.Interactable) send();
        });
        (box.changes, box.isDanger) = ([Change.Paying(Money.Gold, cost)], usesUpUnits);
        box.Show();
    }

    /// <summary>Locks the screen until the grown unit has been presented.</summary>
    protected void Grow<T>(Action<T> fill) where T : UnitGrowthApi, new()
    {
        (IsGrowing, enterBtn.Interactable) = (true, false);
        uiMask.SetActive(true);
        this.Ask(fill).Ended(onRefreshUnitListEvent);
    }

    // While the unit grows, the price has just been paid and is not to be judged again.
    private void RefreshOffer()
    {
        unitList.ShowUnitNum();
        if (!IsGrowing) ShowGold();
    }

    private void InviteToChoose() =>
        choiceTxt.Value = LanguageManager.Get(CanChoose ? "growthChoose" : "growthNobodyYet");

    private void SetIsEnter(bool isEnter) => enterBtn.AllowIf(isEnter && !IsGrowing, msgTxt.Value);

    private void ShowCost(int cost, string? bar)
    {
        nowGoldTxt.Value = GlobalManager.GetThousandNum(cost, MoneyChip.LargestShown);
        msgTxt.Value = bar is null ? "" : LanguageManager.Get(bar);
        msgTxt.Owner.SetActive(bar is not null);
        SetIsEnter(bar is null);
    }

    private UnitStrengthenUIAnimation Slide(bool fromOutside)
    {
        var slide = Owner.Add<UnitStrengthenUIAnimation>();
        (slide.VTarget, slide.vStartPos) = (vTarget, new Vector3(0, 600, 0));
        (slide.HTarget, slide.hStartPos) = (hTarget, new Vector3(350, 0, 0));
        if (fromOutside) slide.Place(1);
        return slide;
    }

    private void BuildList()
    {
        listIsInitComplete = false;
        uiMask.SetActive(true);
        unitList.Reload(Store.unitList, sortIndex);
    }

    private void UnitListInitComplete()
    {
        if (unitList.IsBuilding) return;
        listIsInitComplete = true;
        uiMask.SetActive(IsGrowing);
        MarkList();
        RefreshOffer();
        if (owesReveal) unitList.Reveal(data ?? unitList.Units.FirstOrDefault(unit => BarFrom(unit) is null));
        owesReveal = false;
    }

    private void OnSortBtnEvent(int index)
    {
        if (listIsInitComplete)
        {
            unitList.OnSortEvent(sortIndex = index);
            return;
        }
        EngineLog.QuietWarning("列表未刷新完成,请等待..");
        sortBtn.Select(sortIndex);
    }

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

    // Something else has changed the player's units.
    private void FollowUnits()
    {
        BuildList();
        if (data is null) InviteToChoose();
        else if (Store.GetUserUnitData(data.unitId) is not { } now || (now.mUnitId, now.exp) != (data.mUnitId, data.exp)) ClearAll();
        else DropMaterials(material => Store.GetUserUnitData(material.unitId) is not { isLocked: false, IsMainUnit: false });
    }
}
