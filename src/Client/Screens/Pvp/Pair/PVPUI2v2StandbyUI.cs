namespace Yorunami.Client;

/// <summary>The lobby of two against two. This file holds its life, the player's own side, and the camps' bar.</summary>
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

    /// <summary>The camps' totals, and their shares.</summary>
    [Wired] public SceneObject countBar = null!, scaleBar = null!;

    [Wired] public SceneObject chat = null!;

    private bool countOrscale = true;

    private static PVPUIManager Lobby => PVPUIManager.GetInstance();
    private static PlayerData Player => DataManage.Player;

    // Whoever comes back from the pre-battle screen has no partner any more; on the way from any other, an invitation may come.
    public override void Show()
    {
        base.Show();
        ShowUnitTeamData();
        ShowCamps();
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

    public void OnChangeTableEvent()
    {
        countOrscale = !countOrscale;
        countBar.SetActive(countOrscale);
        scaleBar.SetActive(!countOrscale);
        UiSound.Select();
    }

    protected override void OnOpening()
    {
        ConnectService.CreatePVPConnection();
        InitEventListener();
        rewardPanel.Owner.SetActive(false);
        ShowPVPData();
        ShowRankData();
        ShowFirstTable();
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
        ListenToTheTables();
        ListenForPartners();
    }

    private void OnRefreshUnitTeamEvent() => ShowUnitTeamData();

    private void ShowPVPData() => record.Show(Player.pvpRecordData);

    private void ShowRankData() => (AEPanel.EnergyCount, ownNameTxt.Value) = (Player.arenaEn, Player.name);

    private void ShowCamps()
    {
        var areRunning = DataManage.GetInstance().redWhiteData is not null;
        titleTxt.Value = areRunning ? LanguageManager.Get("hongbaizhan") : LanguageManager.Get("pvp");
        changeTableBtn.Owner.SetActive(areRunning);
        joinCampBtn.Owner.SetActive(Entrances.MayChooseCamp);
        rwBar.Refresh();
    }

    private void ShowUnitTeamData()
    {
        var teams = UnitTeamManager.GetInstance();
        teamItem.ClearAll();
        foreach (var member in teams.GetNowPVPTeamData()?.details.OfType<TeamMemberData>() ?? [])
            teamItem.SetUnitDataOfIndex(DataManage.GetInstance().GetUserUnitData(member.unitId), member.position);
        foreach (var (slot, skill) in (teams.GetNowPVPUnionSkillList() ?? []).Index()) teamItem.SetSkillDataOfIndex(skill, slot);
        ownStand.Show(teamItem.GetDataList().FirstOrDefault()?.structureData);
    }
}
