namespace Yorunami.Client;

/// <summary>The grid of the player's units. Behind them come the free places, and a cell that buys more.</summary>
public sealed class UnitList : UnitListBase
{
    // Official accounts have higher types, and can't buy places.
    private const int LastOrdinaryAccountType = 2;

    public Text? numTxt;

    /// <summary>The text of <see cref="numTxt"/>, with "{0}" for the number of units and "{1}" for that of all places.</summary>
    public string numFormat = "<color=#000000FF>{0}</color><color=#FF00DEFF> / {1}</color>";

    public bool isShowAddButton = true;

    /// <summary>Whether the icons show the unit's team or, if it has none, that the unit is new.</summary>
    public bool isShowTeamOrNew;

    private UserUnitData? highlighted;

    public UnitList() => showIconNum = 15;

    /// <summary>The unit that was chosen last with <see cref="SetSingleItemSel"/>, or null.</summary>
    public UserUnitData? SingleSelData { get; private set; }

    /// <summary>The cell that buys more places, or null if the list isn't scrolled near enough to it.</summary>
    public Button? AddUnitBoxBtn => Rows.Shown.OfType<UnitAddBtn>().FirstOrDefault();

    /// <summary>The element of the listed units, or null for all. A change is seen when the list is next filled.</summary>
    public EElementalType? OnlyElement { get; set; }

    protected override UnitOrders Orders => UnitOrders.OfGrid;
    protected override object? FilledEventValue => null;
    protected override bool OffersMorePlaces => isShowAddButton && DataManage.Player.type <= LastOrdinaryAccountType;
    protected override bool MarksChosen => itemType == UnitItemType.UnitTeam;

    /// <summary>
    /// Lists these units. If it is the same list object as before, the cells stay as they are; see <see cref="Reload"/>.
    /// </summary>
    public void SetUnitList(List<UserUnitData> units, int index)
    {
        if (!ReferenceEquals(units, datas))
        {
            Reload(units, index);
            return;
        }

        EngineLog.QuietWarning("魔灵列表数据相同");
        EngineEventManager.Post(EngineEventType.UNIT_LIST_INIT_COMPLETE);
    }

    /// <summary>Lists these units, even if it is the same list object as before. Its content may have changed.</summary>
    public void Reload(List<UserUnitData> units, int index)
    {
        datas = units;
        sortIndex = index;
        SortData();
    }

    public void SortData()
    {
        EngineLog.QuietWarning($"排序索引:{sortIndex}");
        EngineLog.QuietWarning("显示unit!!");
        Rebuild();
        ShowUnitNum();
    }

    /// <summary>
    /// Sorts the units that are listed now. While the list is being filled, these may still be the earlier units. So screens
    /// don't let the player sort before the list is filled.
    /// </summary>
    /// <param name="callback">
    /// Called from now on whenever the list is filled anew, but not for this sorting, which only moves the cells.
    /// </param>
    public void OnSortEvent(int index, UnitSortCallBackDelegate? callback = null)
    {
        sortIndex = index;
        sortCallBackFun = callback;

        // This stops a filling that is still going on. It would replace the new order.
        CloseThis();
        EngineLog.QuietWarning($"Item排序排序索引:{sortIndex}");
        if (datas is null) return;
        ListUnits(Units, UnitOrders.OfResortedGrid[sortIndex]);
        EngineLog.QuietWarning("item 排序完成-----重新显示");
    }

    public void SetSingleItemSel(UserUnitData? unit)
    {
        if (unit?.unitId != SingleSelData?.unitId) ClearUnitItemSel(SingleSelData);
        SingleSelData = unit;
        Mark(unit, itemType.ChosenMark);
    }

    /// <summary>Highlights only this unit, without choosing it.</summary>
    public void SetOneClick(UserUnitData? unit)
    {
        // The highlight is the frame of a chosen unit. Removing the mark of a choice hides this frame.
        ClearUnitItemSel(highlighted);
        highlighted = unit;
        foreach (var icon in AllIcons) ShowHighlight(icon);
    }

    /// <summary>The unit after this one in the list, or else the one before. Null if there is none.</summary>
    public UserUnitData? NeighbourOf(UserUnitData? unit)
    {
        List<UserUnitData> listed = [.. Units];
        var place = listed.FindIndex(each => each.unitId == unit?.unitId);
        if (place < 0) return null;

        return listed.ElementAtOrDefault(place + 1) ?? listed.ElementAtOrDefault(place - 1);
    }

    public UserUnitData? GetUnitDataOfIndex(int index) => datas?.ElementAtOrDefault(index);

    public void ShowUnitNum() => numTxt?.Value = itemType == UnitItemType.UnitIndexItem
        ? $"{DataManage.GetInstance().heldUnitList.Count}/{DataManage.GetInstance().unitIndexNum}"
        : string.Format(numFormat, datas?.Count ?? 0, DataManage.Player.unitGridNum);

    public void OnAddUnitBoxEvent() => new UnitBoxOffer(whenRoomIsBought: () =>
    {
        if (!IsGone) SortData();
    }).Show("unitshangxianshifoukuozhang");

    protected override bool MayList(UserUnitData unit) => OnlyElement is null || unit.elementalType == OnlyElement;

    protected override Func<SceneObject, Component> MakerOf(UnitPlace place) =>
        place.IsOffer ? MakeOffer : base.MakerOf(place);

    protected override void SetOptions(UnitItem icon) => icon.isShowLockIcon = itemType != UnitItemType.UnitIndexItem;

    protected override void Show(UnitItem icon, UserUnitData unit)
    {
        base.Show(icon, unit);
        if (isShowTeamOrNew) icon.ShowTeamOrNew();
        ShowHighlight(icon);
    }

    protected override string? ObstacleOf(UserUnitData unit) =>
        listType == UnitListType.UnitTeam ? UnitObstacles.ToJoiningTeams(unit) : base.ObstacleOf(unit);

    protected override string? ObstacleToAwakening(UserUnitData unit) => UnitObstacles.ToAwakening(unit);

    protected override string? ObstacleToBeingMaterial(UserUnitData unit) =>
        UnitObstacles.ToSellingOrUsingUp(unit) ?? UnitObstacles.InATeam(unit);

    private void ShowHighlight(UnitItem icon)
    {
        if (icon.Shows(highlighted)) icon.isUseing?.SetActive(true);
    }

    private Component MakeOffer(SceneObject list)
    {
        var offer = ResoucesManage.LoadPrefab<UnitAddBtn>(PrefabPaths.UNIT_UNITADDBTN_PATH, list)!;
        offer.Clicked.Add(OnAddUnitBoxEvent);
        return offer;
    }
}
