namespace Yorunami.Client;

/// <summary>The lobby of two against two. This part shows the player's own team and record, and the camps.</summary>
public sealed partial class PVPUI2v2StandbyUI : ScreenView
{
    public const string Music = "07_FULL-BATTLE_TOP";

    [Wired] public Text titleTxt = null!, ownNameTxt = null!;
    [Wired] public UnitTeamItem teamItem = null!;
    [Wired] public FigureStand ownStand = null!;
    [Wired] public WeekRecord record = null!;
    [Wired] public ArenaEnergyControl AEPanel = null!;
    [Wired] public PVPUI2v2RewardPanel rewardPanel = null!;
    [Wired] public ArenaRWBar rwBar = null!;
    [Wired] public Button changeTableBtn = null!, joinCampBtn = null!;

    /// <summary>The camps' members as numbers, and as shares in percent.</summary>
    [Wired] public SceneObject countBar = null!, scaleBar = null!;

    [Wired] public SceneObject chat = null!;

    // Whether countBar is shown, and not scaleBar.
    private bool countOrscale = true;

    private static PVPUIManager Lobby => PVPUIManager.GetInstance();
    private static PlayerData Player => DataManage.Player;

    public override void Show()
    {
        base.Show();
        ShowUnitTeamData();
        ShowCamps();

        // From now on the player can be invited. If they were paired, the pair is over when they come back here.
        if (phase is Phase.Free or Phase.Paired) BecomeFree();
        UiSound.Play(Music);
    }

    public override void Hide()
    {
        base.Hide();
        SoundControll.GetInstance().DeleteFromPlayinglist(Music);
    }

    public void OnOpenUnitTeamUIEvent() => PvpMatching.FormTeam();

    public void OnOpenRewardPanelEvent()
    {
        rewardPanel.Show();
        UiSound.Dialog();
    }

    public void OnJoinCampEvent() => Entrances.ByTap(Entrances.Camps);

    /// <summary>Switches between the numbers of the camps' members and their shares.</summary>
    public void OnChangeTableEvent()
    {
        countOrscale = !countOrscale;
        countBar.SetActive(countOrscale);
        scaleBar.SetActive(!countOrscale);
        UiSound.Select();
    }

    protected override void OnOpening()
    {
        // This connection stays open when the lobby closes. The end of a match closes it.
        ConnectService.CreatePVPConnection();
        InitEventListener();
        rewardPanel.Owner.SetActive(false);
        ShowPVPData();
        ShowRankData();
        ShowFirstList();
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
    }

    protected override void OnClosed()
    {
        if (IsEngaged) PvpMatching.Withdraw();
        Enter(Phase.Free);
        uiTimer.Pause();
        Lobby.ChangePlayerStatus(PlayerStatus.ONLINE);
    }

    private void InitEventListener()
    {
        Listen(EngineEventType.UNIT_TEAM_API_REQUEST_COMPLETE, OnRefreshUnitTeamEvent);
        ListenForChoices();
        ListenForPartners();
    }

    private void OnRefreshUnitTeamEvent() => ShowUnitTeamData();

    private void ShowPVPData() => record.Show(Player.pvpRecordData);

    private void ShowRankData()
    {
        AEPanel.EnergyCount = Player.arenaEn;
        ownNameTxt.Value = Player.name;
    }

    private void ShowCamps()
    {
        var campsAreRunning = DataManage.GetInstance().redWhiteData is not null;
        titleTxt.Value = campsAreRunning ? LanguageManager.Get("hongbaizhan") : LanguageManager.Get("pvp");
        changeTableBtn.Owner.SetActive(campsAreRunning);
        joinCampBtn.Owner.SetActive(Entrances.MayChooseCamp);
        rwBar.Refresh();
    }

    private void ShowUnitTeamData()
    {
        var teams = UnitTeamManager.GetInstance();
        teamItem.ClearAll();
        var members = teams.GetNowPVPTeamData()?.details.OfType<TeamMemberData>() ?? [];
        foreach (var member in members)
        {
            var unit = DataManage.GetInstance().GetUserUnitData(member.unitId);
            teamItem.SetUnitDataOfIndex(unit, member.position);
        }

        var unionSkills = teams.GetNowPVPUnionSkillList() ?? [];
        foreach (var (slot, skill) in unionSkills.Index()) teamItem.SetSkillDataOfIndex(skill, slot);
        ownStand.Show(teamItem.GetDataList().FirstOrDefault()?.structureData);
    }
}
