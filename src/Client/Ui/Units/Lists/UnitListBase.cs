namespace Yorunami.Client;

public delegate void UnitSortCallBackDelegate();

/// <summary>
/// The base of the lists that show units as icons: a grid and a row. Only the units in sight, and a few before and after them,
/// have icons.
/// </summary>
public abstract partial class UnitListBase : ListeningComponent
{
    [Wired] public ScrollArea scrollRect = null!;
    [Wired] public GridLayout cells = null!;

    /// <summary>Where the list is used. This decides how the icons look, and which units can be chosen.</summary>
    public UnitItemType itemType;

    /// <summary>Whether the player chooses a team from the list. Then units that are only material can't be chosen.</summary>
    public UnitListType listType;

    public string itemPath = PrefabPaths.UNIT_UNITITEM_PATH;

    /// <summary>Whether the player's free places are shown behind the units.</summary>
    public bool isShowNullGrid = true;

    public bool isShowSkillIcon;

    /// <summary>For how many icons <see cref="ShowUnitIcon"/> loads the pictures.</summary>
    public int showIconNum;

    /// <summary>The order of the units, as an index of <see cref="UnitOrders"/>.</summary>
    public int sortIndex;

    /// <summary>Called whenever the list has been filled anew.</summary>
    public UnitSortCallBackDelegate? sortCallBackFun;

    /// <summary>The list that the caller has given. It is never sorted or changed here.</summary>
    public List<UserUnitData>? datas
    {
        get;
        protected set
        {
            field = value;
            IsOutdated = false;
        }
    }

    /// <summary>Whether a reply of the server has replaced the player's units since <see cref="datas"/> was set.</summary>
    public bool IsOutdated { get; private set; }

    public IEnumerable<UserUnitData> Units => Rows.Entries.Select(place => place.Unit).OfType<UserUnitData>();

    public List<UnitItem> itemList => [.. Rows.Shown.OfType<UnitItem>()];

    /// <summary>How many units and free places there are together. Until the list is first filled, this is 40.</summary>
    public int maxBoxNum { get; private set; } = 40;

    /// <summary>Sent when the player taps a unit. The list itself doesn't mark the unit.</summary>
    public Signal<UserUnitData> Tapped { get; } = new();

    /// <summary>
    /// Whether the list is being filled anew. All lists post the same event when they are filled. So a screen that hears this
    /// event checks here whether its own list is ready.
    /// </summary>
    public bool IsBuilding { get; private set; }

    protected RowList<UnitPlace, Component> Rows => field ??= new(cells.Owner, MakerOf, place => place.Key, Fill);

    protected abstract UnitOrders Orders { get; }

    /// <summary>
    /// The value of the event that is posted when the list has been filled anew. For a row it is <see cref="itemType"/> as a
    /// number, and for a grid null.
    /// </summary>
    protected abstract object? FilledEventValue { get; }

    protected virtual bool OffersMorePlaces => false;

    /// <summary>The icon of a unit, or null if the unit isn't seen now.</summary>
    public UnitItem? ItemOf(UserUnitData? unit) => unit is null ? null : (UnitItem?)Rows.RowOf(unit.unitId);

    public void RemoveItemOfUnitId(int unitId)
    {
        marks.Remove(unitId);
        Rows.Show(Rows.Entries.Where(place => place.Unit?.unitId != unitId));
    }

    /// <summary>
    /// Loads the pictures of the first icons, if their template has turned off <see cref="UnitItem.isInitIcon"/>. Otherwise they
    /// are loaded already.
    /// </summary>
    public void ShowUnitIcon()
    {
        foreach (var item in itemList.Take(showIconNum)) item.ShowIcon();
    }

    /// <summary>Scrolls to the unit, or to the start if it isn't listed.</summary>
    /// <param name="offset">
    /// How many pixels further the list scrolls. If this is negative, that many pixels before the unit stay in sight.
    /// </param>
    public void GotoItemPos(UserUnitData? unit, float offset = 0)
    {
        var isListed = unit is not null && Rows.Reveal(unit.unitId, pixelsBefore: -offset) is not null;
        if (!isListed) ScrollToStart();
    }

    public void ScrollToStart()
    {
        if (Rows.Entries.Count > 0) Rows.Reveal(Rows.Entries[0].Key);
    }

    /// <summary>Scrolls so that the unit is in the middle, as far as possible, or to the start if it isn't listed.</summary>
    public void Centre(UserUnitData? unit)
    {
        var isListed = unit is not null && Rows.Centre(unit.unitId) is not null;
        if (!isListed) ScrollToStart();
    }

    public bool IsInSight(UserUnitData unit) => Rows.IsInSight(unit.unitId);

    /// <summary>
    /// Changes the number of columns and the size of the cells. To be called while the list is hidden: an icon scales its content
    /// to a new size only when it is shown again.
    /// </summary>
    public void Reshape(int columns, Vector2 cell, Vector2 gap)
    {
        cells.Columns = columns;
        cells.CellSize = cell;
        cells.Spacing = gap;
        cells.Padding = new Margins(gap.X, gap.Y, 0, 0);
        foreach (var row in Rows.AllWithSpares) row.Transform.Size = cell;
    }

    public void ClearAllItem() => Rows.Show([]);

    /// <summary>Stops filling the list, if that is still going on. Then no event says that the list has been filled.</summary>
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

    protected void ListUnits(IEnumerable<UserUnitData> units, Comparison<UserUnitData>? order)
    {
        List<UserUnitData> sorted = [.. units];
        if (order is not null) sorted.Sort(order);

        // Units that aren't listed take up places too.
        var taken = datas?.Count ?? 0;
        maxBoxNum = isShowNullGrid ? DataManage.Player.unitGridNum : taken;
        var free = Math.Max(maxBoxNum - taken, 0);

        List<UnitPlace> places = [.. sorted.Select((unit, number) => new UnitPlace(number, unit))];
        for (var i = 0; i < free; i++) places.Add(new UnitPlace(places.Count));
        if (OffersMorePlaces) places.Add(new UnitPlace(places.Count, IsOffer: true));
        Rows.Show(places);
    }

    protected virtual bool MayList(UserUnitData unit) => true;

    protected virtual Func<SceneObject, Component> MakerOf(UnitPlace place) => place.Unit is null ? MakeFreePlace : MakeIcon;

    protected abstract void SetOptions(UnitItem icon);

    protected virtual void Show(UnitItem icon, UserUnitData unit)
    {
        // The icon may have shown another unit, whose lock or main unit's mark would stay.
        icon.isLock?.SetActive(false);
        icon.isTop?.SetActive(false);
        icon.SetUnitData(unit);
        ShowMask(icon);
        ShowMark(icon);
    }

    private static Component MakeFreePlace(SceneObject list) =>
        ResoucesManage.LoadPrefab<UnitNullItem>(PrefabPaths.UNIT_UNITNULLBOX_PATH, list)!;

    // Fills the whole list as soon as the list is active.
    private IEnumerable<Wait> ShowItem()
    {
        yield return Wait.Until(() => Owner.IsActive);
        ListUnits((datas ?? []).Where(MayList), Orders[sortIndex]);

        // New icons start in the next frame. Before that, they take no taps.
        yield return Wait.NextFrame;
        IsBuilding = false;
        sortCallBackFun?.Invoke();
        EngineEventManager.Post(EngineEventType.UNIT_LIST_INIT_COMPLETE, FilledEventValue);
    }

    private Component MakeIcon(SceneObject list)
    {
        var icon = ResoucesManage.LoadPrefab<UnitItem>(itemPath, list)!;
        icon.showType = itemType;
        icon.isShowSkillIcon = isShowSkillIcon;
        SetOptions(icon);
        icon.Tapped.Add(OnTapped);
        return icon;
    }

    private void Fill(Component cell, UnitPlace place)
    {
        cell.Owner.Name = $"item_{place.Number}";
        cell.Transform.Size = cells.CellSize;
        if (place.Unit is not null) Show((UnitItem)cell, place.Unit);
    }

    private void OnTapped(UserUnitData unit)
    {
        Tapped.Invoke(unit);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }
}
