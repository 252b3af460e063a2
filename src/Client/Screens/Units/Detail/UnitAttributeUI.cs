namespace Yorunami.Client;

/// <summary>
/// The screen with the player's units. It has three looks: all units on shelves, a close look at one of them with its details,
/// and that unit's discs.
/// </summary>
public sealed partial class UnitAttributeUI : ScreenView, IUnitView
{
    [Wired] public SceneObject chat = null!;
    [Wired] public UnitList unitList = null!;
    [Wired] public SortButton sortBtn = null!;
    [Wired] public TabBar filters = null!, tabs = null!;
    [Wired] public UnitStage stage = null!;
    [Wired] public SpotlightPanel spotlightPanel = null!;
    [Wired] public UnitModelCont unitModelCont = null!;
    [Wired] public UnitAttributeList unitAttributeList = null!;
    [Wired] public UnitAttributeShowList unitAttShowList = null!;
    [Wired] public UnitAttributeSkillBar skillBar = null!;
    [Wired] public List<UnitTurntable> turntables = [];
    [Wired] public WornDiscs wornDiscs = null!;

    /// <summary>
    /// Covers the screen while the list is built, and while the disc panel comes or goes, so that nothing can be touched.
    /// </summary>
    [Wired] public SceneObject UIMask = null!;

    /// <summary>The coins that fly to the purse after a sale.</summary>
    [Wired] public SceneObject takings = null!;

    // The unit that is shown when the screen opens, or null for the main unit.
    private UserUnitData? initUnitData;

    // The unit beside the one that was sold last. When the look changes, the list scrolls there. Null once another unit has been
    // chosen.
    private UserUnitData? besideSold;
    private Routine? showing;
    private bool scrollsWhenBuilt;

    /// <summary>The unit that is shown.</summary>
    public UserUnitData? oldData { get; private set; }

    public bool listIsInitComplete { get; private set; }

    protected override bool MayClose => listIsInitComplete;

    private static DataManage Store => DataManage.GetInstance();

    private static int sortIndex
    {
        get => UnitTeamManager.GetInstance().sortIndex_attrubuteList;
        set => UnitTeamManager.GetInstance().sortIndex_attrubuteList = value;
    }

    private bool IsListSeen
    {
        get
        {
            // The disc panel takes the list's place. A list that isn't shown couldn't finish building.
            if (IsEditingDiscs) return false;

            // A growth screen can lie over this screen without hiding it.
            return Owner.IsActive && childViewStack.Peek() == null;
        }
    }

    /// <summary>Shows a unit. If this is called right after <see cref="Open"/>, the screen begins with the unit.</summary>
    public void SetData(UserUnitData unit)
    {
        initUnitData = unit;
        if (Owner.IsActive) SetShowData(OwnedOrMain(unit));
    }

    public override void Open()
    {
        initUnitData = null;
        firstTab = 0;

        // The tutorial shows parts of the close look.
        openedClosely = TutorialViewController.Inst.curLogic is not null;

        base.Open();
        NewIconManager.GetInstance().UnitIsNew = false;
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.disc);
    }

    public override void Show()
    {
        base.Show();
        UiSound.Play("02_HENSEI");
    }

    protected override void OnAwake()
    {
        sortBtn.orders = [.. ((string[])["xingji", "dengji", "shuxin"]).Select(SortButton.NameOf)];
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        Listen(EngineEventType.UNIT_UPDATE_UNITDATA, UpdateUnitState);
        Listen(EngineEventType.UNIT_DELETE_UNITDATA, DeleteUnitEvent);
        Listen(EngineEventType.UNIT_LIST_INIT_COMPLETE, UnitListInitComplete);
        UnitAttributelManager.GetInstance().showMsgBoxType = UnitAttributelManager.None;
        sortBtn.Select(sortIndex);
        filters.Select(0);
        tabs.Select(firstTab);
        takings.SetActive(false);
        unitList.OnlyElement = null;
        oldData = null;
        besideSold = null;
        scrollsWhenBuilt = true;

        // The disc panel may still be there from the last time.
        OnChangeAttributePanelEnd();
        SetLook(openedClosely, seconds: 0);
        InitDataShow(initUnitData);
    }

    protected override void OnUpdate()
    {
        if (!IsClosed && IsListSeen && unitList.IsOutdated) InitDataShow(oldData);
    }

    private static UserUnitData? OwnedOrMain(UserUnitData? unit) =>
        Store.GetUserUnitData(unit?.unitId ?? -1) ?? Store.GetUserUnitData(DataManage.Player.mainUnitId);

    private void InitDataShow(UserUnitData? unitToShow)
    {
        BuildList();
        var byElement = Store.unitList.ToLookup(unit => unit.elementalType);
        for (var element = EElementalType.fire; element <= EElementalType.dark; element++)
            filters[(int)element].Owner.GetInTree<Text>()!.Value = $"{byElement[element].Count()}";
        SetShowData(OwnedOrMain(unitToShow));
    }

    private void BuildList()
    {
        listIsInitComplete = false;
        UIMask.SetActive(true);
        unitList.Reload(Store.unitList, sortIndex);
    }

    private void UnitListInitComplete()
    {
        // The event may come from the list of another screen.
        if (unitList.IsBuilding) return;
        listIsInitComplete = true;
        UIMask.SetActive(false);
        if (scrollsWhenBuilt) unitList.Centre(oldData);
        scrollsWhenBuilt = false;
    }

    private void SetShowData(UserUnitData? unit)
    {
        if (unit is null) return;
        showing?.Stop();
        oldData = unit;
        Store.ClearUnitNewState(unit.unitId);
        unitList.ItemOf(unit)?.ShowTeamOrNew();
        showing = StartRoutine(ShowData(unit));
    }

    // The details, the background and the figure come in different frames, and no frame waits until a picture has been read.
    private IEnumerable<Wait> ShowData(UserUnitData unit)
    {
        unitList.SetSingleItemSel(unit);
        spotlightPanel.Show(unit);
        unitModelCont.SetData(unit);
        unitAttributeList.SetData(unit);
        RefreshDiscShow(unit);
        yield return Wait.NextFrame;
        while (IsInCloseLook && !IsBackgroundReady(unit)) yield return Wait.NextFrame;
        ShowModel(unit);
    }

    private void RefreshDiscShow(UserUnitData unit)
    {
        unitAttShowList.SetData(unit);
        skillBar.SetUnitData(unit);
        wornDiscs.Show(unit);
        turntables.ForEach(turntable => turntable.Show(unit));
    }

    private void OnUnitTapped(UserUnitData unit)
    {
        var isAlreadyShown = unitList.IsMarked(unit);
        if (!isAlreadyShown) HandleAndPost(unit, EngineEventType.UNIT_LIST_SELECTED_ITEM, OnListItemSelEvent);
    }

    private void OnListItemSelEvent(UserUnitData unit)
    {
        besideSold = null;
        SetShowData(unit);
    }

    private void OnSortBtnEvent(int index)
    {
        if (!listIsInitComplete)
        {
            sortBtn.Select(sortIndex);
            return;
        }

        sortIndex = index;
        unitList.OnSortEvent(index);
    }

    private void OnFilterChosen(int element)
    {
        unitList.OnlyElement = element == 0 ? null : (EElementalType)element;
        unitList.ScrollToStart();
        BuildList();
    }

    private void OnTuJianBtnEvent()
    {
        UiSound.Tap();
        InstantiateController.Open<UnitIndexPanelScript>(PrefabPaths.UNIT_INDEX_PANEL_PATH);
    }

    private void OnMoreRoom() => unitList.OnAddUnitBoxEvent();

    private void UpdateUnitState(EngineEvent e)
    {
        if (!IsListSeen || e.eventParams is not UserUnitData unit) return;
        UnitAttributelManager.GetInstance().ShowMessageBox(unit);
        InitDataShow(unit);
    }

    private void DeleteUnitEvent()
    {
        if (!IsListSeen) return;

        // Switching the coins off and on lets them fly again.
        takings.SetActive(false);
        takings.SetActive(true);

        besideSold = unitList.NeighbourOf(oldData);
        InitDataShow(null);
    }
}
