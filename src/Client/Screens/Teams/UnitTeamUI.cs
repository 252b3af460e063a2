namespace Yorunami.Client;

/// <summary>The screen on which the quest, PVP and arena teams are formed.</summary>
public sealed class UnitTeamUI : TeamScreen
{
    private const float LoopFadeSeconds = 0.5f;

    [Wired] public SceneObject chat = null!;
    [Wired] public UnitTeamPVEPanel unitTeamPVEPanel = null!, unitTeamPVPPanel = null!, arenaTeamPanel = null!;
    [Wired] public TabBar tabs = null!;

    [Wired] public List<SceneObject> bigTitles = [];

    // Null for the page of the default team. ChangePanel may set it, between Open and OnOpening.
    private int? firstPage;

    /// <summary>Whether the tabs for all types of teams are shown. If not, there is only the title of a single type.</summary>
    public bool showSmallOrBig { get; private set; } = true;

    /// <summary>The index of the tab that is shown: 0 for the quest teams, 1 for the PVP teams, 2 for the arena team.</summary>
    public int PanelIndex { get; private set; }

    public override UnitTeamPVEPanel nowUnitPanel => Panels.ElementAt(PanelIndex);

    protected override IEnumerable<UnitTeamPVEPanel> Panels => [unitTeamPVEPanel, unitTeamPVPPanel, arenaTeamPanel];

    public override void Open()
    {
        PanelIndex = 0;
        showSmallOrBig = true;
        firstPage = null;
        ShowTabBtn();

        // The teams are loaded now, so that their figures are ready when the screen appears. Until OnOpening, the screen doesn't
        // hear of changes to the teams. So OnOpening loads the teams again.
        RefreshTeamListData();
        PrepareFigures();
        base.Open();
    }

    /// <summary>Shows only one type of teams, without the tabs. Call it after <see cref="Open"/>.</summary>
    /// <param name="value">The index of their tab, as in <see cref="PanelIndex"/>.</param>
    /// <param name="page">The page to show first. Without it, this is the page of the default team.</param>
    public void ChangePanel(int value, int? page = null)
    {
        showSmallOrBig = false;
        firstPage = page;
        HideTabBtn();
        SetPvPorPve(value);
        UiSound.Select();
    }

    public void SetPvPorPve(int value)
    {
        PanelIndex = value;
        PrepareFigures();
        tabs.Select(value);
        ShowPanelTitle();
        MarkMembers();
        ListUnionSkills();
    }

    public void RefreshTeamListData()
    {
        unitTeamPVEPanel.SetTeamMemberList(Teams.unitPVETeamList);
        unitTeamPVPPanel.SetTeamMemberList(Teams.unitPVPTeamList);
        arenaTeamPanel.SetTeamMemberList(Teams.unitArenaTeamList);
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
        BeginEditing(Teams.sortIndex_unitTeam);
        RefreshTeamListData();
        SetPvPorPve(PanelIndex);
        if (firstPage is { } page) GotoPageIndex(page);
    }

    protected override void OnClosing()
    {
        KeepEdits();
        Teams.nowPVETeamIndex = unitTeamPVEPanel.nowPageIndex;
        Teams.nowPVPTeamIndex = unitTeamPVPPanel.nowPageIndex;
        if (isSave()) UnitTeamApi.Save();

        // The device's copies of the chosen union skills. ArenaTeamUI writes the copy for the arena team.
        Teams.unitTeamCombinedSkillList2 = unitTeamPVEPanel.GetSaveSkillList();
        Teams.unitTeamCombinedSkillPVPList2 = unitTeamPVPPanel.GetSaveSkillList();
    }

    protected override void OnClosed() => SoundControll.GetInstance().DeleteFromPlayinglist("formation_loop", LoopFadeSeconds);

    private void PrepareFigures()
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
