/*
 * Edits the quest teams with a unit list, the team pages in unitGroup and a list of union skills.
 * Opening registers the listeners, empties the pages and loads the teams. Taps then change
 * unitGroup, from which the lists are refreshed. Member changes and page turns go through
 * AnnounceChange, skill changes through KeepSkills, and both write the teams to the shared draft.
 * Closing writes the draft once more before it saves.
 */
using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

/// <summary>
/// A simpler screen than <see cref="UnitTeamUI"/>, for the first three members of each quest team. Closing it always saves.
/// </summary>
[NoWayIn("the menus lead to UnitTeamUI, which shows all four members")]
public sealed class UnitUI : ScreenView
{
    [Wired] public SceneObject chat = null!;
    [Wired] public UnitList unitList = null!;
    [Wired] public UnitGroup unitGroup = null!;
    [Wired] public UnitCombinedSkillList unitCombinedSkillList = null!;
    [Wired] public SortButton sortBtn = null!;

    public static UnitUI? OpenPanel() => InstantiateController.Open<UnitUI>(PrefabPaths.UNIT_UI_PATH);

    public void GotoPageIndex(int index) => unitGroup.GotoPage(index);

    protected override void OnAwake()
    {
        // Puts this screen behind the figures.
        isShowModelDemand = false;
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        Listen(UNIT_TEAM_CHANGE_PAGE_UPDATE_LIST, AnnounceChange);
        Listen(UNIT_COMBINED_REFRESH_LIST, ListUnionSkills);
        Listen(UNIT_LIST_INIT_COMPLETE, MarkMembers);

        sortBtn.Select(0);
        unitList.Reload(DataManage.GetInstance().unitList, index: 0);
        unitList.ScrollToStart();

        // ClearAll need not empty the union slots, so they are cleared separately. Without this,
        // slots that the loaded teams don't fill could keep what they held before.
        foreach (var page in unitGroup.Pages)
        {
            page.ClearAll();
            page.ClearAllSkill();
        }

        unitGroup.SetTeamMemberList(UnitTeamManager.GetInstance().unitPVETeamList);
        AnnounceChange();
    }

    protected override void OnClosing()
    {
        KeepEdits();
        UnitTeamApi.Save();
        UnitTeamManager.GetInstance().unitTeamCombinedSkillList2 = unitGroup.GetSkillList();
    }

    private void OnUnitTapped(UserUnitData unit)
    {
        if (unitList.IsMarked(unit)) HandleAndPost(unit, UNIT_TEAM_CANCELSEL_ITEM, Remove);
        else HandleAndPost(unit, UNIT_TEAM_SELECTED_ITEM, Add);
    }

    private void OnMemberTapped(UserUnitData unit) => HandleAndPost(unit, UNIT_ITEM_CLEAR_SELF_EVENT, Remove);

    private void Remove(UserUnitData unit)
    {
        unitGroup.ClearUnitData(unit);
        AnnounceChange();
    }

    /// <summary>
    /// If the shown page is full, TeamPage.SetUnitData finds no empty slot (index -1) and the team
    /// stays as it is.
    /// </summary>
    private void Add(UserUnitData unit)
    {
        unitGroup.SetUnitData(unit);
        AnnounceChange();
    }

    /// <summary>
    /// Expects an item that holds a skill. An empty union slot is possible only in
    /// OnUnionSlotTapped, which ignores the tap.
    /// </summary>
    private void OnUnionTapped(UnitCombinedSkillItem item)
    {
        if (item.isSel) HandleAndPost(item.data!, UNIT_COMBINED_SKILL_CANCELSEL, Unplug);
        else HandleAndPost(item.data!, UNIT_COMBINED_SKILL_SELECTED, PlugIn);
    }

    private void OnUnionSlotTapped(UnitCombinedSkillItem slot)
    {
        if (slot.data is { } skill) HandleAndPost(skill, UNIT_COMBINED_SKILL_CANCELSEL, Unplug);
    }

    private void PlugIn(UnionSkillData skill)
    {
        unitGroup.SetCombinedSkillList(skill);
        KeepSkills();
    }

    private void Unplug(UnionSkillData skill)
    {
        unitGroup.ClearCombinedSkillList(skill);
        KeepSkills();
    }

    /// <summary>
    /// The members haven't changed here, so the unit marks and the choice of union skills stay, and
    /// only the selection is refreshed.
    /// </summary>
    private void KeepSkills()
    {
        unitCombinedSkillList.SetSkillSelList(unitGroup.GetNowPageSkillList());
        KeepEdits();
    }

    private void KeepEdits() =>
        UnitTeamManager.GetInstance().Draft.Edit(TeamData.Quest, unitGroup.GetNowTeamMemberListData());

    /// <summary>
    /// Also handles UNIT_TEAM_CHANGE_PAGE_UPDATE_LIST, so it must not post that event itself. The
    /// event it does post makes ListUnionSkills run.
    /// </summary>
    private void AnnounceChange()
    {
        KeepEdits();
        MarkMembers();
        EngineEventManager.Post(UNIT_COMBINED_REFRESH_LIST);
    }

    /// <summary>
    /// The marks need only the members, but the positions need the empty slots too: for A, empty, B
    /// the first call gets A and B, the second gets A, null, B, which keeps B at index 2.
    /// </summary>
    private void MarkMembers()
    {
        unitList.SetSelUnitList(unitGroup.GetNowPageData());
        unitList.ShowPositionsIn(unitGroup.nowUnitGroupItem.GetTeamMemberListData());
    }

    private void ListUnionSkills()
    {
        unitCombinedSkillList.SetDataList(unitGroup.GetNowPageData());
        unitCombinedSkillList.SetSkillSelList(unitGroup.GetNowPageSkillList());
    }

    private void OnSortBtnEvent(int sortIndex) => unitList.OnSortEvent(sortIndex);

    private void ShowNextTypeSkillList()
    {
        unitCombinedSkillList.ShowNextTypeSkillList();
        UiSound.Select();
    }
}
