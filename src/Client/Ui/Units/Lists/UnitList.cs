namespace Yorunami.Client;

/// <summary>The unit box as a grid: the units, the free places, and a cell that buys more.</summary>
public sealed class UnitList : UnitListBase
{
    private const int LastOrdinaryAccountType = 2;

    public Text? numTxt;

    /// <summary>The count of units and the size of the box; these colours are for paper.</summary>
    public string numFormat = "<color=#000000FF>{0}</color><color=#FF00DEFF> / {1}</color>";

    public bool isShowAddButton = true;

    /// <summary>The icons show their team, or that they are new.</summary>
    public bool isShowBoxMarks;

    private UserUnitData? highlighted;

    public UnitList() => showIconNum = 15;

    /// <summary>The one unit that the list's screen is about.</summary>
    public UserUnitData? SingleSelData { get; private set; }

    /// <summary>The last cell, when it is near enough to be there.</summary>
    public Button? AddUnitBoxBtn => Rows.Shown.OfType<UnitAddBtn>().FirstOrDefault();

    /// <summary>If set, the next build takes only the units of this element.</summary>
    public EElementalType? OnlyElement { get; set; }

    protected override UnitOrders Orders => UnitOrders.OfGrid;
    protected override object? Payload => null;
    protected override bool OffersMore => isShowAddButton && DataManage.Player.type <= LastOrdinaryAccountType;
    protected override bool MarksChosen => itemType == UnitItemType.UnitTeam;

    /// <summary>The list object that is shown already is not built again, whatever the index: see <see cref="Reload"/>.</summary>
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

    /// <summary>Builds in any case, as a screen needs it that is opened again.</summary>
    public void Reload(List<UserUnitData> units, int index)
    {
        (datas, sortIndex) = (units, index);
        SortData();
    }

    public void SortData()
    {
        EngineLog.QuietWarning($"排序索引:{sortIndex}");
        EngineLog.QuietWarning("显示unit!!");
        Rebuild();
        ShowUnitNum();
    }

    /// <summary>Only the order changes. The callback is kept for the next build, and not called now.</summary>
    public void OnSortEvent(int index, UnitSortCallBackDelegate? callback = null)
    {
        (sortIndex, sortCallBackFun) = (index, callback);
        CloseThis();
        EngineLog.QuietWarning($"Item排序排序索引:{sortIndex}");
        if (datas is null) return;
        ListUnits(Units, UnitOrders.OfCells[sortIndex]);
        EngineLog.QuietWarning("item 排序完成-----重新显示");
    }

    public void SetSingleItemSel(UserUnitData? unit)
    {
        if (unit?.unitId != SingleSelData?.unitId) ClearUnitItemSel(SingleSelData);
        SingleSelData = unit;
        Mark(unit, itemType.ChosenMark);
    }

    /// <summary>Highlights the unit without selecting it.</summary>
    public void SetOneClick(UserUnitData? unit)
    {
        highlighted = unit;
        foreach (var icon in AllIcons) ShowHighlight(icon);
    }

    /// <summary>Who stands next to that unit, and marks its place once it is gone.</summary>
    public UserUnitData? NeighbourOf(UserUnitData? unit)
    {
        List<UserUnitData> listed = [.. Units];
        var place = listed.FindIndex(each => each.unitId == unit?.unitId);
        return listed.ElementAtOrDefault(place + 1) ?? listed.ElementAtOrDefault(place - 1);
    }

    public UserUnitData? GetUnitDataOfIndex(int index) => datas?.ElementAtOrDefault(index);

    public void ShowUnitNum() => numTxt?.Value = itemType == UnitItemType.UnitIndexItem
        ? $"{DataManage.GetInstance().heldUnitList.Count}/{DataManage.GetInstance().unitIndexNum}"
        : string.Format(numFormat, datas?.Count ?? 0, DataManage.Player.unitGridNum);

    public void OnAddUnitBoxEvent() => new UnitBoxOffer(whenGrown: () =>
    {
        if (!IsGone) SortData();
    }).Show("unitshangxianshifoukuozhang");

    protected override bool Takes(UserUnitData unit) => OnlyElement is null || unit.elementalType == OnlyElement;

    protected override Func<SceneObject, Component> MakerOf(UnitPlace place) =>
        place.IsOffer ? MakeOffer : base.MakerOf(place);

    protected override void Prepare(UnitItem icon) => icon.isShowLockIcon = itemType != UnitItemType.UnitIndexItem;

    protected override void Show(UnitItem icon, UserUnitData unit)
    {
        base.Show(icon, unit);
        if (isShowBoxMarks) icon.ShowBoxMarks();
        ShowHighlight(icon);
    }

    protected override string? BarOf(UserUnitData unit) =>
        listType == UnitListType.UnitTeam ? UnitBars.FromTeams(unit) : base.BarOf(unit);

    protected override string? BarFromAwakening(UserUnitData unit) => UnitBars.FromAwakening(unit);

    protected override string? BarFromBeingMaterial(UserUnitData unit) => UnitBars.FromLeaving(unit) ?? UnitBars.InATeam(unit);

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
