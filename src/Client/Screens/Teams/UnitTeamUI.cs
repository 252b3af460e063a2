namespace Yorunami.Client;

/// <summary>The screen on which the quest, PVP and arena teams are formed. Closing it saves what has changed.</summary>
public sealed class UnitTeamUI : TeamScreen
{
    private const float LoopFadeSeconds = 0.5f;

    [Wired] public SceneObject chat = null!;
    [Wired] public UnitTeamPVEPanel unitTeamPVEPanel = null!, unitTeamPVPPanel = null!, arenaTeamPanel = null!;
    [Wired] public TabBar tabs = null!;

    /// <summary>One for each panel; it stands in the place of the tabs while that panel is shown alone.</summary>
    [Wired] public List<SceneObject> bigTitles = [];

    private int? firstPage;

    public bool showSmallOrBig { get; private set; } = true;

    /// <summary>0 quest, 1 PVP, 2 arena.</summary>
    public int PanelIndex { get; private set; }

    public override UnitTeamPVEPanel nowUnitPanel => Panels.ElementAt(PanelIndex);

    protected override IEnumerable<UnitTeamPVEPanel> Panels => [unitTeamPVEPanel, unitTeamPVPPanel, arenaTeamPanel];

    public override void Open()
    {
        (PanelIndex, showSmallOrBig, firstPage) = (0, true, null);
        ShowTabBtn();
        RefreshTeamListData();
        PrepareMembers();
        base.Open();
    }

    /// <summary>Shows one type of team alone. Call it after <see cref="Open"/>.</summary>
    /// <param name="page">The one to begin with; otherwise the default one.</param>
    public void ChangePanel(int value, int? page = null)
    {
        (showSmallOrBig, firstPage) = (false, page);
        HideTabBtn();
        SetPvPorPve(value);
        UiSound.Select();
    }

    public void SetPvPorPve(int value)
    {
        PanelIndex = value;
        PrepareMembers();
        tabs.Select(value);
        ShowPanelTitle();
        MarkMembers();
        ListUnionSkills();
    }

    public void RefreshTeamListData()
    {
        unitTeamPVEPanel.SetTeamMemberList(Store.unitPVETeamList);
        unitTeamPVPPanel.SetTeamMemberList(Store.unitPVPTeamList);
        arenaTeamPanel.SetTeamMemberList(Store.unitArenaTeamList);
    }

    public bool isSave() => Panels.Any(panel => panel.dataIsChange());

    public List<UserUnitTeamData> GetPVETeamMemberListData() => unitTeamPVEPanel.GetNowTeamMemberListData();

    public List<UserUnitTeamData> GetPVPTeamMemberListData() => unitTeamPVPPanel.GetNowTeamMemberListData();

    public List<UserUnitTeamData> GetArenaTeamMemberListData() => arenaTeamPanel.GetNowTeamMemberListData();

    public List<UserUnitTeamData> GetNowTeamMemberListData() =>
        [.. GetPVETeamMemberListData(), .. GetPVPTeamMemberListData(), .. GetArenaTeamMemberListData()];

    public void ShowTabBtn() => tabs.Owner.SetActive(true);

    public void HideTabBtn() => tabs.Owner.SetActive(false);

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        BeginEditing(Store.sortIndex_unitTeam);
        RefreshTeamListData();
        SetPvPorPve(PanelIndex);
        if (firstPage is { } page) GotoPageIndex(page);
    }

    protected override void OnClosing()
    {
        KeepEdits();
        (Store.nowPVETeamIndex, Store.nowPVPTeamIndex) = (unitTeamPVEPanel.nowPageIndex, unitTeamPVPPanel.nowPageIndex);
        if (isSave()) UnitTeamApi.Save();
        Store.unitTeamCombinedSkillList2 = unitTeamPVEPanel.GetSaveSkillList();
        Store.unitTeamCombinedSkillPVPList2 = unitTeamPVPPanel.GetSaveSkillList();
    }

    protected override void OnClosed() => SoundControll.GetInstance().DeleteFromPlayinglist("formation_loop", LoopFadeSeconds);

    private void PrepareMembers()
    {
        foreach (var slot in nowUnitPanel.nowUnitGroupItem.UnitSlots) slot.Get<TeamPlace>()?.Prepare();
    }

    private void ShowPanelTitle()
    {
        foreach (var (index, title) in bigTitles.Index()) title.SetActive(!showSmallOrBig && index == PanelIndex);
    }

    private void OnUnitTJEvent()
    {
        if (IsClosed) return;
        UiSound.Tap();
        InstantiateController.Open(PrefabPaths.UNIT_INDEX_PANEL_PATH);
    }
}
