/*
 * Fills a row through the base class, which asks the overrides here what to list and mark. A new
 * list or order is stored first and then applied by a rebuild. The list type decides which units
 * are left out, while the item type decides about marks, names and the value of the filled event.
 */
namespace Yorunami.Client;

/// <summary>A row of units, from which the player chooses a team or a friend's unit.</summary>
public sealed class UnitListAndHorizontal : UnitListBase
{
    public UnitListAndHorizontal()
    {
        listType = UnitListType.UnitTeam;
        showIconNum = 7;
    }

    protected override UnitOrders Orders => UnitOrders.OfRow;
    protected override object? FilledEventValue => (int)itemType;
    /// <summary>
    /// For other item types, SetSelUnitList only stores the units and leaves the marks alone.
    /// </summary>
    protected override bool MarksChosen => itemType is UnitItemType.UnitTeam or UnitItemType.FriendUnit;

    public void SetUnitList(List<UserUnitData> units, int index)
    {
        datas = units;
        sortIndex = index;
        SortItemData();
    }

    public void SortItemData()
    {
        EngineLog.QuietWarning($"sortIndex={sortIndex}");
        Rebuild();
    }

    /// <summary>
    /// Rebuilds the row, whereas UnitList only moves its cells. Omitting the callback drops the
    /// earlier one.
    /// </summary>
    public void OnSortEvent(int index, UnitSortCallBackDelegate? callback = null)
    {
        sortIndex = index;
        sortCallBackFun = callback;
        SortItemData();
        ScrollToStart();
    }

    /// <summary>
    /// Leaves the mark of the unit chosen before, so callers must remove it with ClearUnitItemSel.
    /// Null changes nothing.
    /// </summary>
    public void SetSingleItemSel(UserUnitData? unit) => Mark(unit, itemType.ChosenMark);

    /// <summary>Marks the unit as the one that shall be evolved.</summary>
    public void SetOneClick(UserUnitData? unit) => ItemOf(unit)?.isSelEvolution?.SetActive(true);

    /// <summary>Unlike a <see cref="UnitList"/>, a row has no cell that buys places.</summary>
    public void OnAddUnitBoxEvent() => UiSound.Select();

    /// <summary>
    /// A unit without master data is logged, then dropped from a team list but kept in others.
    /// </summary>
    protected override bool MayList(UserUnitData unit)
    {
        var isForTeams = listType == UnitListType.UnitTeam;
        if (unit.mUnitData is not null) return !isForTeams || !unit.IsOnlyMaterial;

        EngineLog.Error($"列表unit数据有误: {unit.mUnitId}");
        if (isForTeams) EngineLog.Warning($"有误的好友魔灵:{unit.mUnitId}");
        return !isForTeams;
    }

    protected override void SetOptions(UnitItem icon) => icon.isShowPlayerName = itemType == UnitItemType.FriendUnit;

    protected override string? ObstacleToAwakening(UserUnitData unit) => UnitObstacles.ToAwakeningByLevel(unit);

    protected override string? ObstacleToBeingMaterial(UserUnitData unit) => UnitObstacles.ToSellingOrUsingUp(unit);
}
