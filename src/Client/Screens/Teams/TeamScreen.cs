using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

/// <summary>
/// A screen on which teams are edited. It carries the taps of its row of units, its list of union skills and the chooser to
/// the shown team page, and keeps their marks in step with that page.
/// </summary>
public abstract class TeamScreen : ScreenView
{
    [Wired] public UnitListAndHorizontal unitList = null!;
    [Wired] public UnitCombinedSkillList unitCombinedSkillList = null!;
    [Wired] public SortButton sortBtn = null!;
    [Wired] public Text unitNumTxt = null!;

    /// <summary>Takes the touches while the row of units is being built.</summary>
    [Wired] public SceneObject uiMask = null!;

    /// <summary>Until then the screen cannot be closed.</summary>
    public bool listIsInitComplete { get; private set; }

    public abstract UnitTeamPVEPanel nowUnitPanel { get; }

    protected static UnitTeamManager Store => UnitTeamManager.GetInstance();

    protected virtual IEnumerable<UnitTeamPVEPanel> Panels => [nowUnitPanel];

    public bool nowTeamIsFull() => nowUnitPanel.nowTeamIsFull();

    public void GotoPageIndex(int index) => nowUnitPanel.GotoPage(index);

    public void ShowNextTypeSkillList()
    {
        unitCombinedSkillList.SetSkillSelList(nowUnitPanel.GetNowPageSkillList());
        unitCombinedSkillList.ShowNextTypeSkillList();
        UiSound.Select();
    }

    public override void Open()
    {
        SetListReady(false);
        base.Open();
    }

    public override void Show()
    {
        base.Show();
        UiSound.Play("02_HENSEI");
        if (listIsInitComplete) CatchUpWithUnits();
    }

    /// <summary>At every opening, before the teams are loaded.</summary>
    protected void BeginEditing(int sortIndex)
    {
        ListenWhileShown<UserUnitData>(UNIT_TEAM_SELECTED_ITEM, UnitListItemSelEvent);
        ListenWhileShown<UserUnitData>(UNIT_TEAM_CANCELSEL_ITEM, RemoveUnitDataShow2);
        ListenWhileShown<UserUnitData>(UNIT_ITEM_CLEAR_SELF_EVENT, RemoveUnitDataShow2);
        ListenWhileShown<List<UserUnitData>>(UNIT_TEAM_CHANGE_PAGE_UPDATE_LIST, UpdateListEvent);
        ListenWhileShown<UnionSkillData>(UNIT_COMBINED_SKILL_SELECTED, onCombinedSkillSelEven);
        ListenWhileShown<UnionSkillData>(UNIT_COMBINED_SKILL_CANCELSEL, onCombinedSkillCancelSelEven);
        ListenWhileShown<int>(UNIT_COMBINED_SKILL_PANEL_OPEN, OpenCombinedSKillPanelEvent);
        ListenWhileShown<int>(UNIT_LIST_INIT_COMPLETE, UnitListInitCompleteEvent);
        Listen(UNIT_COMBINED_REFRESH_LIST, RefreshCombinedListEvent);
        Listen(UNIT_DELETE_UNITDATA, DeleteUnitEvent);
        sortBtn.Select(sortIndex);
        ListUnits(sortIndex);
    }

    /// <summary>The icons of a screen above raise the same events.</summary>
    protected void ListenWhileShown<T>(string eventType, Action<T> handle) => Listen(eventType, e =>
    {
        if (Owner.IsActive && e.eventParams is T parameter) handle(parameter);
    });

    protected void AnnounceChange()
    {
        MarkMembers();
        EngineEventManager.Post(UNIT_COMBINED_REFRESH_LIST);
    }

    protected virtual void MarkMembers()
    {
        unitList.SetSelUnitList(nowUnitPanel.GetNowPageData());
        unitList.ShowPlaces(nowUnitPanel.nowUnitGroupItem.GetTeamMemberListData());
    }

    protected virtual void RefreshCombinedListEvent() => ListUnionSkills();

    protected void ListUnionSkills()
    {
        unitCombinedSkillList.SetDataList(nowUnitPanel.GetNowPageData());
        unitCombinedSkillList.SetSkillSelList(nowUnitPanel.GetNowPageSkillList());
    }

    protected virtual void RemoveUnitDataShow2(UserUnitData unit)
    {
        nowUnitPanel.ClearUnitData(unit);
        AnnounceChange();
    }

    protected void SortUnits(int sortIndex) => unitList.OnSortEvent(sortIndex);

    private void ListUnits(int sortIndex)
    {
        var units = DataManage.GetInstance().unitList;
        unitList.SetUnitList(units, sortIndex);
        unitNumTxt.Value = $"{units.Count} / {DataManage.Player.unitGridNum}";
    }

    // From a unit's popup the player may have gone on to train, equip or feed units.
    private void CatchUpWithUnits()
    {
        foreach (var panel in Panels) panel.RefreshUnits();
        if (unitList.IsOutdated) ListUnits(unitList.sortIndex);
        MarkMembers();
        ListUnionSkills();
    }

    private void SetListReady(bool isReady)
    {
        listIsInitComplete = isReady;
        uiMask.SetActive(!isReady);
    }

    private void UnitListInitCompleteEvent(int itemType)
    {
        if ((UnitItemType)itemType is not (UnitItemType.UnitTeam or UnitItemType.FriendUnit)) return;
        MarkMembers();
        SetListReady(true);
    }

    private void UpdateListEvent(List<UserUnitData> pageUnits) => AnnounceChange();

    private void UnitListItemSelEvent(UserUnitData unit)
    {
        // A row that is still being built has not marked the members yet.
        if (nowTeamIsFull() || nowUnitPanel.GetNowPageData().Exists(member => member.unitId == unit.unitId))
        {
            MarkMembers();
            return;
        }

        nowUnitPanel.SetUnitData(unit);
        AnnounceChange();
    }

    private void DeleteUnitEvent(EngineEvent e)
    {
        var unitId = $"{e.eventParams}".ToInt();
        unitList.RemoveItemOfUnitId(unitId);
        foreach (var panel in Panels) panel.ClearFromAllPages(unitId);
        AnnounceChange();
    }

    // The flags tell the chooser, which hears of the choice next, whether there was room before it.
    private void onCombinedSkillSelEven(UnionSkillData skill)
    {
        NoteFullSlots();
        if (skill.isFriend ? Store.nowTeamSkillIsFull_Friend : Store.nowTeamSkillIsFull)
        {
            unitCombinedSkillList.CancelSelSkill(skill);
            return;
        }

        nowUnitPanel.SetCombinedSkillList(skill);
        unitCombinedSkillList.SetSkillSel(skill);
    }

    private void onCombinedSkillCancelSelEven(UnionSkillData skill)
    {
        unitCombinedSkillList.CancelSelSkill(skill);
        nowUnitPanel.ClearCombinedSkillList(skill);
        NoteFullSlots();
    }

    private void OpenCombinedSKillPanelEvent(int slotKind)
    {
        NoteFullSlots();
        var chooser = InstantiateController.Open<UnitCombinedSkillPanel>(PrefabPaths.UNIT_COMBINED_SKILL_PANEL_PATH);
        chooser?.SetDataList(nowUnitPanel.GetNowPageData(), (unitComSkillItemType)slotKind);
        chooser?.SetSkillSelList(nowUnitPanel.GetNowPageSkillList());
    }

    private void NoteFullSlots()
    {
        Store.nowTeamSkillIsFull = nowUnitPanel.skillIsFull(isFriend: false);
        Store.nowTeamSkillIsFull_Friend = nowUnitPanel.skillIsFull(isFriend: true);
    }
}
