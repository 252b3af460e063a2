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

    /// <summary>Takes the touches while the row of units is being built.</summary>
    [Wired] public SceneObject uiMask = null!;

    private int editsSeen;

    /// <summary>Until then the screen cannot be closed.</summary>
    public bool listIsInitComplete { get; private set; }

    public abstract UnitTeamPVEPanel nowUnitPanel { get; }

    protected static UnitTeamManager Store => UnitTeamManager.GetInstance();

    protected override bool MayClose => listIsInitComplete;

    protected virtual IEnumerable<UnitTeamPVEPanel> Panels => [nowUnitPanel];

    public bool nowTeamIsFull() => nowUnitPanel.nowTeamIsFull();

    public void GotoPageIndex(int index) => nowUnitPanel.GotoPage(index);

    public void ShowNextTypeSkillList()
    {
        unitCombinedSkillList.SetSkillSelList(nowUnitPanel.GetNowPageSkillList());
        unitCombinedSkillList.ShowNextTypeSkillList();
        UiSound.Select();
    }

    public void PlugIn(UnionSkillData skill) => Decide(skill, UNIT_COMBINED_SKILL_SELECTED, onCombinedSkillSelEven);

    public void Unplug(UnionSkillData skill) => Decide(skill, UNIT_COMBINED_SKILL_CANCELSEL, onCombinedSkillCancelSelEven);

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

    /// <summary>The edits go along to whatever covers the screen, where the server may ask who is in a team.</summary>
    public override void Hide()
    {
        base.Hide();
        if (!IsClosed && !Store.Draft.IsEmpty) UnitTeamApi.Save(isMergeRequest: true);
    }

    /// <summary>At every opening, before the teams are loaded.</summary>
    protected void BeginEditing(int sortIndex)
    {
        ListenWhileShown<List<UserUnitData>>(UNIT_TEAM_CHANGE_PAGE_UPDATE_LIST, UpdateListEvent);
        ListenWhileShown<int>(UNIT_LIST_INIT_COMPLETE, UnitListInitCompleteEvent);
        Listen(UNIT_COMBINED_REFRESH_LIST, RefreshCombinedListEvent);
        Listen(UNIT_DELETE_UNITDATA, DeleteUnitEvent);
        sortBtn.Select(sortIndex);
        ListUnits(sortIndex);
        unitList.GotoItemPos(null);
    }

    /// <summary>The lists and team pages of a screen above report by the same events.</summary>
    protected void ListenWhileShown<T>(string eventType, Action<T> handle) => Listen(eventType, e =>
    {
        if (Owner.IsActive && e.eventParams is T parameter) handle(parameter);
    });

    /// <summary>After every edit, so that all screens know of it and no way out can lose it.</summary>
    protected void KeepEdits()
    {
        if (!Owner.IsActive) return;
        foreach (var panel in Panels.Where(panel => panel.dataIsChange()))
        {
            Store.Draft.Edit(panel.type, panel.GetNowTeamMemberListData());
            panel.TakeSnapshot(Store.Draft[panel.type]);
        }

        editsSeen = Store.Draft.EditCount;
    }

    protected void AnnounceChange()
    {
        KeepEdits();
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

    protected void OnUnitTapped(UserUnitData unit)
    {
        if (unitList.IsMarked(unit)) Decide(unit, UNIT_TEAM_CANCELSEL_ITEM, RemoveUnitDataShow2);
        else Decide(unit, UNIT_TEAM_SELECTED_ITEM, UnitListItemSelEvent);
    }

    protected void OnMemberTapped(UserUnitData unit) => Decide(unit, UNIT_ITEM_CLEAR_SELF_EVENT, RemoveUnitDataShow2);

    protected void OnUnionTapped(UnitCombinedSkillItem item)
    {
        if (item.isSel) Unplug(item.data!);
        else PlugIn(item.data!);
    }

    protected void OnUnionSlotTapped(UnitCombinedSkillItem slot)
    {
        if (slot.data is { } skill) Unplug(skill);
        else Decide((int)slot.itemShowType, UNIT_COMBINED_SKILL_PANEL_OPEN, OpenCombinedSKillPanelEvent);
    }

    protected virtual void RemoveUnitDataShow2(UserUnitData unit)
    {
        nowUnitPanel.ClearUnitData(unit);
        AnnounceChange();
    }

    protected void SortUnits(int sortIndex) => unitList.OnSortEvent(sortIndex);

    private void ListUnits(int sortIndex) => unitList.SetUnitList(DataManage.GetInstance().unitList, sortIndex);

    // From a unit's popup the player may have gone on to train, equip or feed units, and from the chat to another team screen.
    private void CatchUpWithUnits()
    {
        foreach (var panel in Panels)
        {
            if (Store.Draft.EditCount != editsSeen) panel.SetTeamMemberList(Store.Draft[panel.type]);
            panel.RefreshUnits();
        }

        KeepEdits();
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
        if (nowTeamIsFull())
        {
            Toast.Show(LanguageManager.Get("teamFull"), "icon/unit");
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

    // The flags tell the chooser whether there was room before the choice.
    private void onCombinedSkillSelEven(UnionSkillData skill)
    {
        NoteFullSlots();
        if (skill.isFriend ? Store.nowTeamSkillIsFull_Friend : Store.nowTeamSkillIsFull)
        {
            Toast.Show(LanguageManager.Get("teamUnionsFull"));
            unitCombinedSkillList.CancelSelSkill(skill);
            return;
        }

        nowUnitPanel.SetCombinedSkillList(skill);
        unitCombinedSkillList.SetSkillSel(skill);
        KeepEdits();
    }

    private void onCombinedSkillCancelSelEven(UnionSkillData skill)
    {
        unitCombinedSkillList.CancelSelSkill(skill);
        nowUnitPanel.ClearCombinedSkillList(skill);
        NoteFullSlots();
        KeepEdits();
    }

    private void OpenCombinedSKillPanelEvent(int slotKind)
    {
        NoteFullSlots();
        var chooser = InstantiateController.Open<UnitCombinedSkillPanel>(PrefabPaths.UNIT_COMBINED_SKILL_PANEL_PATH);
        chooser?.ChooseFor(this);
        chooser?.SetDataList(nowUnitPanel.GetNowPageData(), (unitComSkillItemType)slotKind);
        chooser?.SetSkillSelList(nowUnitPanel.GetNowPageSkillList());
    }

    private void NoteFullSlots()
    {
        Store.nowTeamSkillIsFull = nowUnitPanel.skillIsFull(isFriend: false);
        Store.nowTeamSkillIsFull_Friend = nowUnitPanel.skillIsFull(isFriend: true);
    }
}
