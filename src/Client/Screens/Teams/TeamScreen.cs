using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

public abstract class TeamScreen : ScreenView
{
    [Wired] public UnitListAndHorizontal unitList = null!;
    [Wired] public UnitCombinedSkillList unitCombinedSkillList = null!;
    [Wired] public SortButton sortBtn = null!;

    /// <summary>Covers the screen while the row of units is being built, so that nothing can be touched.</summary>
    [Wired] public SceneObject uiMask = null!;

    private int knownEditCount;

    public bool listIsInitComplete { get; private set; }

    public abstract UnitTeamPVEPanel nowUnitPanel { get; }

    protected static UnitTeamManager Teams => UnitTeamManager.GetInstance();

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

    /// <summary>
    /// Puts a union skill into a slot of the shown page, or tells the player that there is no room. Returns whether there was
    /// room.
    /// </summary>
    public bool PlugIn(UnionSkillData skill)
    {
        var hasRoom = !nowUnitPanel.skillIsFull(skill.isFriend);
        HandleAndPost(skill, UNIT_COMBINED_SKILL_SELECTED, onCombinedSkillSelEven);
        return hasRoom;
    }

    public void Unplug(UnionSkillData skill) => HandleAndPost(skill, UNIT_COMBINED_SKILL_CANCELSEL, onCombinedSkillCancelSelEven);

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

    public override void Hide()
    {
        base.Hide();

        // A closing screen has already saved the teams, in OnClosing.
        if (IsClosed || Teams.Draft.IsEmpty) return;

        // On the other screen the player may sell a unit that has just left a team. The server allows the sale only after the
        // team has been saved. As a "merge request", the save shows no wait panel, which would get in the player's way.
        UnitTeamApi.Save(isMergeRequest: true);
    }

    /// <summary>
    /// Begins to listen to events, and fills the row of units. Call it at every opening, before the teams are loaded.
    /// </summary>
    protected void BeginEditing(int sortIndex)
    {
        ListenWhileShown<List<UserUnitData>>(UNIT_TEAM_CHANGE_PAGE_UPDATE_LIST, UpdateListEvent);
        ListenWhileShown<int>(UNIT_LIST_INIT_COMPLETE, UnitListInitCompleteEvent);
        Listen(UNIT_COMBINED_REFRESH_LIST, RefreshCombinedListEvent);
        Listen(UNIT_DELETE_UNITDATA, DeleteUnitEvent);
        sortBtn.Select(sortIndex);
        ListUnits(sortIndex);
        unitList.ScrollToStart();
    }

    /// <summary>
    /// Listens to an event that counts only while this screen is shown. A second team screen, opened above it, posts the same
    /// events.
    /// </summary>
    protected void ListenWhileShown<T>(string eventType, Action<T> handle) => Listen(eventType, e =>
    {
        if (Owner.IsActive && e.eventParams is T parameter) handle(parameter);
    });

    /// <summary>
    /// Puts all changes to the teams into the draft. This is done after every change, so that other screens know of it, and it
    /// isn't lost, however the player leaves this screen.
    /// </summary>
    protected void KeepEdits()
    {
        // While another screen covers this one, the draft may be newer than the teams here.
        if (!Owner.IsActive) return;

        foreach (var panel in Panels.Where(panel => panel.dataIsChange()))
        {
            Teams.Draft.Edit(panel.type, panel.GetNowTeamMemberListData());
            panel.TakeSnapshot(Teams.Draft[panel.type]);
        }

        knownEditCount = Teams.Draft.EditCount;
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
        unitList.ShowPositionsIn(nowUnitPanel.nowUnitGroupItem.GetTeamMemberListData());
    }

    protected virtual void RefreshCombinedListEvent() => ListUnionSkills();

    protected void ListUnionSkills()
    {
        unitCombinedSkillList.SetDataList(nowUnitPanel.GetNowPageData());
        unitCombinedSkillList.SetSkillSelList(nowUnitPanel.GetNowPageSkillList());
    }

    protected void OnUnitTapped(UserUnitData unit)
    {
        if (unitList.IsMarked(unit)) HandleAndPost(unit, UNIT_TEAM_CANCELSEL_ITEM, RemoveUnitDataShow2);
        else HandleAndPost(unit, UNIT_TEAM_SELECTED_ITEM, UnitListItemSelEvent);
    }

    protected void OnMemberTapped(UserUnitData unit) => HandleAndPost(unit, UNIT_ITEM_CLEAR_SELF_EVENT, RemoveUnitDataShow2);

    protected void OnUnionTapped(UnitCombinedSkillItem item)
    {
        if (item.isSel) Unplug(item.data!);
        else PlugIn(item.data!);
    }

    protected void OnUnionSlotTapped(UnitCombinedSkillItem slot)
    {
        if (slot.data is { } skill) Unplug(skill);
        else HandleAndPost((int)slot.itemShowType, UNIT_COMBINED_SKILL_PANEL_OPEN, OpenCombinedSKillPanelEvent);
    }

    protected virtual void RemoveUnitDataShow2(UserUnitData unit)
    {
        nowUnitPanel.ClearUnitData(unit);
        AnnounceChange();
    }

    protected void SortUnits(int sortIndex) => unitList.OnSortEvent(sortIndex);

    private void ListUnits(int sortIndex) => unitList.SetUnitList(DataManage.GetInstance().unitList, sortIndex);

    // While the screen was covered, the player may have trained, equipped or used up units, or edited teams on another screen.
    private void CatchUpWithUnits()
    {
        foreach (var panel in Panels)
        {
            if (Teams.Draft.EditCount != knownEditCount) panel.SetTeamMemberList(Teams.Draft[panel.type]);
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
        // Other lists post this event too. The row of this screen has the player's own units or, before a fight, friends' units.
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
        // The id can be a number or a text.
        var unitId = $"{e.eventParams}".ToInt();
        unitList.RemoveItemOfUnitId(unitId);
        foreach (var panel in Panels) panel.ClearFromAllPages(unitId);
        AnnounceChange();
    }

    private void onCombinedSkillSelEven(UnionSkillData skill)
    {
        NoteFullSlots();
        var isFull = skill.isFriend ? Teams.nowTeamSkillIsFull_Friend : Teams.nowTeamSkillIsFull;
        if (isFull)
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
        if (chooser == null) return;

        chooser.ChooseFor(this);
        chooser.SetDataList(nowUnitPanel.GetNowPageData(), (unitComSkillItemType)slotKind);
        chooser.SetSkillSelList(nowUnitPanel.GetNowPageSkillList());
    }

    private void NoteFullSlots()
    {
        Teams.nowTeamSkillIsFull = nowUnitPanel.skillIsFull(isFriend: false);
        Teams.nowTeamSkillIsFull_Friend = nowUnitPanel.skillIsFull(isFriend: true);
    }
}
