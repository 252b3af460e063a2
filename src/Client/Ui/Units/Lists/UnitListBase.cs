namespace Yorunami.Client;

public delegate void UnitSortCallBackDelegate();

/// <summary>
/// What the grid and the row of units share. Only units in and around sight have icons, so their marks are kept here. The list
/// stays scrolled as it is, whatever it is given to show. A build rests while the list is hidden.
/// </summary>
public abstract partial class UnitListBase : ListeningComponent
{
    [Wired] public ScrollArea scrollRect = null!;

    /// <summary>Gives the cells their places and their size.</summary>
    [Wired] public GridLayout cells = null!;

    public UnitItemType itemType;
    public UnitListType listType;

    /// <summary>The template of the icons.</summary>
    public string itemPath = PrefabPaths.UNIT_UNITITEM_PATH;

    /// <summary>Fills the list up to the size of the unit box with free places.</summary>
    public bool isShowNullGrid = true;

    public bool isShowSkillIcon;
    public int showIconNum;
    public int sortIndex;

    /// <summary>Called after every build.</summary>
    public UnitSortCallBackDelegate? sortCallBackFun;

    /// <summary>The caller's own list. Its order is left alone.</summary>
    public List<UserUnitData>? datas
    {
        get;
        protected set => (field, IsOutdated) = (value, false);
    }

    /// <summary>The player's units have been replaced since this list was given its own.</summary>
    public bool IsOutdated { get; private set; }

    /// <summary>Those that are listed, in the order shown.</summary>
    public IEnumerable<UserUnitData> Units => Rows.Entries.Select(place => place.Unit).OfType<UserUnitData>();

    /// <summary>The icons that there are, in the order shown.</summary>
    public List<UnitItem> itemList => [.. Rows.Shown.OfType<UnitItem>()];

    /// <summary>The number of units and free places.</summary>
    public int maxBoxNum { get; private set; } = 40;

    /// <summary>Tells of a tap on a unit. What it means is for the list's screen to say, and to mark.</summary>
    public Signal<UserUnitData> Tapped { get; } = new();

    /// <summary>Tells this list's report from that of another list.</summary>
    public bool IsBuilding { get; private set; }

    protected RowList<UnitPlace, Component> Rows => field ??= new(cells.Owner, MakerOf, place => place.Key, Fill);

    protected abstract UnitOrders Orders { get; }

    /// <summary>What the report of a build carries.</summary>
    protected abstract object? Payload { get; }

    /// <summary>A last cell buys more room.</summary>
    protected virtual bool OffersMore => false;

    /// <summary>The unit's icon, if it is near enough to have one.</summary>
    public UnitItem? ItemOf(UserUnitData? unit) => unit is null ? null : (UnitItem?)Rows.RowOf(unit.unitId);

    /// <summary>The icon goes at once. No free place takes its stead.</summary>
    public void RemoveItemOfUnitId(int unitId)
    {
        marks.Remove(unitId);
        Rows.Show(Rows.Entries.Where(place => place.Unit?.unitId != unitId));
    }

    /// <summary>Icons bring their pictures along, so nothing needs to ask for them.</summary>
    public void ShowUnitIcon()
    {
        foreach (var item in itemList.Take(showIconNum)) item.ShowIcon();
    }

    /// <summary>Scrolls to the unit, or to the start if it isn't listed.</summary>
    /// <param name="offset">Scrolls so much further.</param>
    public void GotoItemPos(UserUnitData? unit, float offset = 0)
    {
        if (Rows.Entries.Count == 0) return;
        var isListed = unit is not null && Rows.Reveal(unit.unitId, before: -offset) is not null;
        if (!isListed) Rows.Reveal(Rows.Entries[0].Key);
    }

    /// <summary>Scrolls the unit as near to the middle as the ends allow, or to the start if it isn't listed.</summary>
    public void Reveal(UserUnitData? unit)
    {
        if (unit is null || Rows.Centre(unit.unitId) is null) GotoItemPos(null);
    }

    public bool IsInSight(UserUnitData unit) => Rows.IsInSight(unit.unitId);

    /// <summary>Lays the same cells out on another grid. They take their new size when the list is shown anew.</summary>
    public void Reshape(int columns, Vector2 cell, Vector2 gap)
    {
        (cells.Columns, cells.CellSize, cells.Spacing, cells.Padding) = (columns, cell, gap, new Margins(gap.X, gap.Y, 0, 0));
        foreach (var row in Rows.All) row.Transform.Size = cell;
    }

    public void ClearAllItem() => Rows.Show([]);

    /// <summary>Stops a running build, which then never reports.</summary>
    public void CloseThis()
    {
        StopRoutines();
        IsBuilding = false;
    }

    protected override void OnCreated() => Listeners.Add(EngineEventType.UNIT_LIST_REPLACED, _ => IsOutdated = true);

    protected void Rebuild()
    {
        CloseThis();
        IsBuilding = true;
        StartRoutine(ShowItem());
    }

    /// <summary>Lists them in that order, with the free places behind them.</summary>
    protected void ListUnits(IEnumerable<UserUnitData> units, Comparison<UserUnitData>? order)
    {
        List<UserUnitData> sorted = [.. units];
        if (order is not null) sorted.Sort(order);
        var taken = datas?.Count ?? 0;
        maxBoxNum = isShowNullGrid ? DataManage.Player.unitGridNum : taken;
        var behind = sorted.Count + Math.Max(maxBoxNum - taken, 0);
        Rows.Show(
        [
            .. sorted.Select((unit, number) => new UnitPlace(number, unit)),
            .. Enumerable.Range(sorted.Count, behind - sorted.Count).Select(number => new UnitPlace(number)),
            .. OffersMore ? [new UnitPlace(behind, IsOffer: true)] : Array.Empty<UnitPlace>(),
        ]);
    }

    protected virtual bool Takes(UserUnitData unit) => true;

    protected virtual Func<SceneObject, Component> MakerOf(UnitPlace place) => place.Unit is null ? MakeFreePlace : MakeIcon;

    /// <summary>Sets a new icon's switches.</summary>
    protected abstract void Prepare(UnitItem icon);

    protected virtual void Show(UnitItem icon, UserUnitData unit)
    {
        // They would stay from the unit before.
        icon.isLock?.SetActive(false);
        icon.isTop?.SetActive(false);
        icon.SetUnitData(unit);
        ShowMask(icon);
        ShowMark(icon);
    }

    private static Component MakeFreePlace(SceneObject list) =>
        ResoucesManage.LoadPrefab<UnitNullItem>(PrefabPaths.UNIT_UNITNULLBOX_PATH, list)!;

    private IEnumerable<Wait> ShowItem()
    {
        yield return Wait.Until(() => Owner.IsActive);
        ListUnits((datas ?? []).Where(Takes), Orders[sortIndex]);
        yield return Wait.NextFrame;
        IsBuilding = false;
        sortCallBackFun?.Invoke();
        EngineEventManager.Post(EngineEventType.UNIT_LIST_INIT_COMPLETE, Payload);
    }

    private Component MakeIcon(SceneObject list)
    {
        var icon = ResoucesManage.LoadPrefab<UnitItem>(itemPath, list)!;
        (icon.showType, icon.isShowSkillIcon) = (itemType, isShowSkillIcon);
        Prepare(icon);
        icon.Tapped.Add(OnTapped);
        return icon;
    }

    private void Fill(Component cell, UnitPlace place)
    {
        (cell.Owner.Name, cell.Transform.Size) = ($"item_{place.Number}", cells.CellSize);
        if (place.Unit is not null) Show((UnitItem)cell, place.Unit);
    }

    private void OnTapped(UserUnitData unit)
    {
        Tapped.Invoke(unit);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }
}
