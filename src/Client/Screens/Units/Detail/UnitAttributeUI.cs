namespace Yorunami.Client;

/// <summary>
/// The player's units. It has three looks: all of them on their shelves, one from close by with its page, and that unit's discs.
/// </summary>
public sealed partial class UnitAttributeUI : ScreenView, IUnitView
{
    [Wired] public SceneObject chat = null!;
    [Wired] public UnitList unitList = null!;
    [Wired] public SortButton sortBtn = null!;
    [Wired] public TabBar filters = null!, tabs = null!;
    [Wired] public UnitStage stage = null!;
    [Wired] public Soloist soloist = null!;
    [Wired] public UnitModelCont unitModelCont = null!;
    [Wired] public UnitAttributeList unitAttributeList = null!;
    [Wired] public UnitAttributeShowList unitAttShowList = null!;
    [Wired] public UnitAttributeSkillBar skillBar = null!;
    [Wired] public List<UnitTurntable> turntables = [];
    [Wired] public WornDiscs wornDiscs = null!;

    /// <summary>Takes the touches while the list is built.</summary>
    [Wired] public SceneObject UIMask = null!;

    /// <summary>Coins that fly to the purse after a sale.</summary>
    [Wired] public SceneObject takings = null!;

    private UserUnitData? initUnitData, besideSold;
    private Routine? showing;
    private bool owesReveal;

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

    // A growth screen lies over this one without hiding it. Behind the disc panel a list's build would never end.
    private bool IsInFront => Owner.IsActive && !IsEditingDiscs && childViewStack.Peek() == null;

    /// <summary>The unit to begin with; openers call it right after <see cref="Open"/>.</summary>
    public void SetData(UserUnitData unit)
    {
        initUnitData = unit;
        if (Owner.IsActive) SetShowData(Owned(unit));
    }

    public override void Open()
    {
        (initUnitData, beginsClosely, firstTab) = (null, TutorialViewController.Inst.curLogic is not null, 0);
        base.Open();
        NewIconManager.GetInstance().UnitIsNew = false;
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.disc, fonce: false);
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
        (unitList.OnlyElement, oldData, besideSold, owesReveal) = (null, null, null, true);
        OnChangeAttributePanelEnd();
        SetLook(beginsClosely, seconds: 0);
        InitDataShow();
    }

    protected override void OnUpdate()
    {
        if (IsClosed || !IsInFront || !unitList.IsOutdated) return;
        initUnitData = oldData;
        InitDataShow();
    }

    /// <summary>The current record of that unit; of the main unit if it is gone.</summary>
    private static UserUnitData? Owned(UserUnitData? unit) =>
        Store.GetUserUnitData(unit?.unitId ?? -1) ?? Store.GetUserUnitData(DataManage.Player.mainUnitId);

    private void InitDataShow()
    {
        BuildList();
        var byElement = Store.unitList.ToLookup(unit => unit.elementalType);
        for (var element = EElementalType.fire; element <= EElementalType.dark; element++)
            filters[(int)element].Owner.GetInTree<Text>()!.Value = $"{byElement[element].Count()}";
        SetShowData(Owned(initUnitData));
    }

    private void BuildList()
    {
        listIsInitComplete = false;
        UIMask.SetActive(true);
        unitList.Reload(Store.unitList, sortIndex);
    }

    private void UnitListInitComplete()
    {
        if (unitList.IsBuilding) return;
        listIsInitComplete = true;
        UIMask.SetActive(false);
        if (owesReveal) unitList.Reveal(oldData);
        owesReveal = false;
    }

    private void SetShowData(UserUnitData? unit)
    {
        if (unit is null) return;
        showing?.Stop();
        oldData = unit;
        Store.ClearUnitNewState(unit.unitId);
        unitList.ItemOf(unit)?.ShowBoxMarks();
        showing = StartRoutine(ShowData(unit));
    }

    // The page, the place and the figure each come in a frame of their own, and none is waited for.
    private IEnumerable<Wait> ShowData(UserUnitData unit)
    {
        unitList.SetSingleItemSel(unit);
        soloist.Show(unit);
        unitModelCont.SetData(unit);
        unitAttributeList.SetData(unit);
        RefreshDiscShow(unit);
        yield return Wait.NextFrame;
        while (IsClose && !IsPlaceReady(unit)) yield return Wait.NextFrame;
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
        if (!unitList.IsMarked(unit)) Decide(unit, EngineEventType.UNIT_LIST_SELECTED_ITEM, OnListItemSelEvent);
    }

    private void OnListItemSelEvent(UserUnitData unit)
    {
        besideSold = null;
        SetShowData(unit);
    }

    private void OnSortBtnEvent(int index)
    {
        if (listIsInitComplete) unitList.OnSortEvent(sortIndex = index);
        else sortBtn.Select(sortIndex);
    }

    private void OnFilterChosen(int element)
    {
        unitList.OnlyElement = element == 0 ? null : (EElementalType)element;
        unitList.Reveal(null);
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
        if (!IsInFront || e.eventParams is not UserUnitData unit) return;
        UnitAttributelManager.GetInstance().ShowMessageBox(unit);
        initUnitData = unit;
        InitDataShow();
    }

    private void DeleteUnitEvent()
    {
        if (!IsInFront) return;
        takings.SetActive(false);
        takings.SetActive(true);

        // The main unit is shown, but the list stays where the player was.
        besideSold = unitList.NeighbourOf(oldData);
        initUnitData = null;
        InitDataShow();
    }
}
