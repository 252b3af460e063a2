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

    public UnitList() => showIconNum = 15;

    /// <summary>Marked again after every build.</summary>
    public UserUnitData? SingleSelData { get; set; }

    /// <summary>If set, the next build takes only the units of this element.</summary>
    public EElementalType? OnlyElement { get; set; }

    protected override UnitOrders Orders => UnitOrders.OfGrid;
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

    /// <summary>Moves the cells with their marks. The callback is kept for the next build, and not called now.</summary>
    public void OnSortEvent(int index, UnitSortCallBackDelegate? callback = null)
    {
        (sortIndex, sortCallBackFun) = (index, callback);
        CloseThis();
        StartRoutine(SortItem());
    }

    public void SetSingleItemSel(UserUnitData? unit)
    {
        SingleSelData = unit;
        ItemOf(unit)?.SetSel(true);
    }

    /// <summary>Highlights the unit's icon without selecting it.</summary>
    public void SetOneClick(UserUnitData? unit) => ItemOf(unit)?.isUseing?.SetActive(true);

    /// <summary>Scrolls to where the unit stood when the list was built.</summary>
    public void GotoItemPos(UserUnitData unit, float offset = 0)
    {
        if (itemList.FindIndex(item => item.Shows(unit)) is var index and >= 0) scrollRect.GotoIndex(index, offset);
    }

    /// <summary>Scrolls to where the unit stands now, or to the start if it isn't shown.</summary>
    public void Reveal(UserUnitData? unit) => scrollRect.Centre(ItemOf(unit)?.Owner ?? Owner);

    /// <summary>Who stands next to that unit, and marks its place once it is gone.</summary>
    public UserUnitData? NeighbourOf(UserUnitData? unit)
    {
        List<UserUnitData?> shown = [.. scrollRect.dataList.Select(cell => cell.Get<UnitItem>()?.data)];
        var place = shown.FindIndex(each => each?.unitId == unit?.unitId);
        return shown.ElementAtOrDefault(place + 1) ?? shown.ElementAtOrDefault(place - 1);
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

    protected override void Prepare(UnitItem item) => item.isShowLockIcon = itemType != UnitItemType.UnitIndexItem;

    protected override void Dress(UnitItem item, UserUnitData unit)
    {
        base.Dress(item, unit);
        if (itemType == UnitItemType.UnitComposeList && UnitComposeManager.GetInstance().unitComposeData_Main is { } main)
        {
            Mask(item, item.Shows(main) ? null : BarFromBeingMaterial(unit));
            if (item.Shows(main)) item.SetSel(true);
        }
        if (listType == UnitListType.UnitTeam) Mask(item, UnitBars.FromTeams(unit));
        if (isShowBoxMarks) item.ShowBoxMarks();
    }

    protected override IEnumerable<Wait> Finish()
    {
        if (isShowAddButton && DataManage.Player.type <= LastOrdinaryAccountType)
        {
            AddUnitBoxBtn = AddCell<UnitAddBtn>(PrefabPaths.UNIT_UNITADDBTN_PATH);
            AddUnitBoxBtn.Clicked.Add(OnAddUnitBoxEvent);
        }
        scrollRect.AddItemCompleteEvent();
        SetSingleItemSel(SingleSelData);
        yield return Wait.NextFrame;
        ReportComplete(null);
    }

    protected override string? BarFromAwakening(UserUnitData unit) => UnitBars.FromAwakening(unit);

    protected override string? BarFromBeingMaterial(UserUnitData unit) => UnitBars.FromLeaving(unit) ?? UnitBars.InATeam(unit);

    private IEnumerable<Wait> SortItem()
    {
        EngineLog.QuietWarning($"Item排序排序索引:{sortIndex}");
        if (datas is null) yield break;

        // The icons are the first cells, and stay so when some are removed.
        if (UnitOrders.OfCells[sortIndex] is { } order)
            scrollRect.Sort(0, itemList.Count, (a, b) => order(a.Get<UnitItem>()!.data!, b.Get<UnitItem>()!.data!));
        yield return Wait.NextFrame;
        EngineLog.QuietWarning("item 排序完成-----重新显示");
    }
}
