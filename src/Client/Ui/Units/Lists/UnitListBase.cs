namespace Yorunami.Client;

public delegate void UnitSortCallBackDelegate();

/// <summary>
/// What the grid and the row of units share: icons that are built a few a frame, their selection, and their masks. A build
/// rests while the list is hidden.
/// </summary>
public abstract class UnitListBase : ListeningComponent
{
    private const float Bounce = 0.1f;

    [Wired] public GameScrollRect scrollRect = null!;
    public UnitItemType itemType;
    public UnitListType listType;

    /// <summary>The template of the icons.</summary>
    public string itemPath = PrefabPaths.UNIT_UNITITEM_PATH;

    /// <summary>Fills the list up to the size of the unit box with free places.</summary>
    public bool isShowNullGrid = true;

    /// <summary>A new build leaves the list scrolled as it is, and the old icons in view until the new ones are there.</summary>
    public bool keepsPlace;

    public bool isShowSkillIcon;
    public int showIconNum;
    public int sortIndex;

    /// <summary>Called after every build.</summary>
    public UnitSortCallBackDelegate? sortCallBackFun;

    private readonly HashSet<int> delItemIdList = [];

    /// <summary>The caller's own list. Its order is left alone.</summary>
    public List<UserUnitData>? datas
    {
        get;
        protected set => (field, IsOutdated) = (value, false);
    }

    /// <summary>The player's units have been replaced since this list was given its own.</summary>
    public bool IsOutdated { get; private set; }

    public List<UserUnitData>? selUnitList { get; private set; }

    /// <summary>The icons in the order of their making.</summary>
    public List<UnitItem> itemList { get; private set; } = [];

    public List<UnitNullItem> nullUnitList { get; private set; } = [];

    /// <summary>The number of units and free places.</summary>
    public int maxBoxNum { get; private set; } = 40;

    public Button? AddUnitBoxBtn { get; protected set; }

    /// <summary>Tells of a tap on a unit. What it means is for the list's screen to say, and to mark.</summary>
    public Signal<UserUnitData> Tapped { get; } = new();

    /// <summary>Tells this list's report from that of another list.</summary>
    public bool IsBuilding { get; private set; }

    protected abstract UnitOrders Orders { get; }

    /// <summary>The item types whose icons <see cref="SetSelUnitList"/> marks.</summary>
    protected abstract bool MarksChosen { get; }

    public UnitItem? ItemOf(UserUnitData? unit) => itemList.Find(item => item.Shows(unit));

    /// <summary>As the player sees it: a list that is still being built has marked nobody yet.</summary>
    public bool IsMarked(UserUnitData unit) => ItemOf(unit) is { isSel: true };

    /// <summary>Marks these units and no others, also after every later build. In a team list they show their places.</summary>
    public void SetSelUnitList(List<UserUnitData> units)
    {
        selUnitList = units;
        if (!MarksChosen) return;
        foreach (var item in itemList) item.SetSel(units.Exists(item.Shows));
        if (itemType == UnitItemType.UnitTeam) ShowPlaces(units);
    }

    /// <summary>Numbers the icons of these units from 1; none stands for an empty place.</summary>
    public void ShowPlaces(IEnumerable<UserUnitData?> units)
    {
        List<UserUnitData?> places = [.. units];
        foreach (var item in itemList) item.SetPlace(places.FindIndex(item.Shows) + 1);
    }

    public void ClearUnitItemSel(UserUnitData? unit) => ItemOf(unit)?.SetSel(false);

    public void ClearAllItemSel() => itemList.ForEach(item => item.SetSel(false));

    /// <summary>The icon goes at once, and a running build leaves it out. No free place takes its stead.</summary>
    public void RemoveItemOfUnitId(int unitId)
    {
        delItemIdList.Add(unitId);
        if (itemList.Find(item => item.unitId == unitId) is not { } icon) return;
        itemList.Remove(icon);
        scrollRect.Remove(icon.Transform);
    }

    public void ShowUnitIcon()
    {
        foreach (var item in itemList.Take(showIconNum)) item.ShowIcon();
    }

    public void RefreshListOfCompose() => MaskForGrowth(
        UnitItemType.UnitComposeList, UnitComposeManager.GetInstance().unitComposeData_Main,
        UnitBars.FromEnhancing, (unit, _) => BarFromBeingMaterial(unit));

    public void RefreshListOfAwake() => MaskForGrowth(
        UnitItemType.UnitAwakeList, UnitAwakeManager.GetInstance().unitAwakeData_Main,
        BarFromAwakening, (unit, main) => UnitBars.FromAwakeningAnother(unit, main) ?? BarFromBeingMaterial(unit));

    public void ClearAllItem() => Clear(scrollRect.RemoveAll);

    /// <summary>Stops a running build, which then never reports.</summary>
    public void CloseThis()
    {
        StopRoutines();
        IsBuilding = false;
    }

    protected override void OnCreated() => Listeners.Add(EngineEventType.UNIT_LIST_REPLACED, _ => IsOutdated = true);

    protected static void Mask(UnitItem item, string? bar)
    {
        item.MaskReason = bar;
        item.SetMaskStyle(bar is not null);
    }

    protected void Rebuild()
    {
        List<UserUnitData> units = [.. datas ?? []];
        if (Orders[sortIndex] is { } order) units.Sort(order);
        scrollRect.Elasticity = 0;
        delItemIdList.Clear();
        StopRoutines();
        IsBuilding = true;
        StartRoutine(ShowItem(units));
    }

    protected void ReportComplete(object? payload)
    {
        (scrollRect.Elasticity, IsBuilding) = (Bounce, false);
        sortCallBackFun?.Invoke();
        EngineEventManager.Post(EngineEventType.UNIT_LIST_INIT_COMPLETE, payload);
    }

    protected T AddCell<T>(string path) where T : Component
    {
        var cell = ResoucesManage.LoadPrefab<T>(path, scrollRect.contentBackup)!;
        scrollRect.Add(cell.Transform);
        return cell;
    }

    protected virtual bool Takes(UserUnitData unit) => true;

    /// <summary>Sets the icon's switches before it gets its unit.</summary>
    protected abstract void Prepare(UnitItem item);

    /// <summary>The masks and marks of a new icon.</summary>
    protected virtual void Dress(UnitItem item, UserUnitData unit)
    {
        if (itemType == UnitItemType.UnitEvolutionList) Mask(item, UnitBars.FromEvolving(unit));
        if (itemType == UnitItemType.UnitAwakeList) Mask(item, BarFromAwakening(unit));
        if (itemType == UnitItemType.UnitComposeList) Mask(item, UnitBars.FromEnhancing(unit));
        if (itemType == UnitItemType.UnitIndexItem) item.SetUnitIndexMask(!DataManage.GetInstance().HasHeld(unit.mUnitData));
    }

    /// <summary>What follows the icons and the free places, down to <see cref="ReportComplete"/>.</summary>
    protected abstract IEnumerable<Wait> Finish();

    protected abstract string? BarFromAwakening(UserUnitData unit);

    protected abstract string? BarFromBeingMaterial(UserUnitData unit);

    private IEnumerable<Wait> ShowItem(List<UserUnitData> units)
    {
        Clear(keepsPlace ? scrollRect.Replace : scrollRect.RemoveAll);
        maxBoxNum = isShowNullGrid ? DataManage.Player.unitGridNum : units.Count;
        scrollRect.Expect(keepsPlace ? Math.Max(units.Count, maxBoxNum) : 0);
        foreach (var step in RowMaking.Gradually(units, AddIcon)) yield return step;
        for (var place = units.Count; place < maxBoxNum; place++)
            nullUnitList.Add(AddCell<UnitNullItem>(PrefabPaths.UNIT_UNITNULLBOX_PATH));
        if (selUnitList is not null) SetSelUnitList(selUnitList);
        foreach (var step in Finish()) yield return step;
    }

    private void Clear(Action removeCells)
    {
        (itemList, nullUnitList, AddUnitBoxBtn) = ([], [], null);
        removeCells();
    }

    private void AddIcon(UserUnitData unit)
    {
        if (!Takes(unit) || delItemIdList.Contains(unit.unitId)) return;
        var item = AddCell<UnitItem>(itemPath);
        (item.showType, item.isShowSkillIcon, item.isInitIcon) = (itemType, isShowSkillIcon, false);
        Prepare(item);
        item.SetUnitData(unit);
        Dress(item, unit);
        item.ShowIcon();
        item.Tapped.Add(OnTapped);
        itemList.Add(item);
    }

    private void OnTapped(UserUnitData unit)
    {
        Tapped.Invoke(unit);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    // Until a main unit is chosen every icon is judged as one; from then on all others are judged as its material.
    private void MaskForGrowth(
        UnitItemType type, UserUnitData? main,
        Func<UserUnitData, string?> asMain, Func<UserUnitData, UserUnitData, string?> asMaterial)
    {
        foreach (var item in itemList)
        {
            if (item.data is not { } unit) continue;
            var bar = main is not null && item.showType == type ? asMaterial(unit, main) : asMain(unit);
            Mask(item, bar is not null && item.Shows(main) ? asMain(unit) : bar);
        }
    }
}
