using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The screen of one against one. The player picks a team and a level, and then the server finds an opponent.
/// </summary>
public sealed class BattleSelectOneToOneControl : ScreenView
{
    public const int EASY = 1, NORMAL = 2, HARD = 3;

    [Wired] public ArenaEnergyControl arenaEnergy = null!;
    [Wired] public UnitGroup unitGroup = null!;

    // Whether the chosen team stays chosen when the screen is shown again. If not, the team of the last match is chosen or, if
    // there is none, the one that the player looked at last while forming teams.
    private bool keepsChosenTeam;

    public bool IsSearching { get; private set; }

    private static PvpWaitingPanelManager Waiting => PvpWaitingPanelManager.GetInstance();

    /// <summary>The chosen team as text for the server, or an empty text if the team has no units.</summary>
    public string GetPVPFindJson() => BattlePVPQuestData.PVPpbm(unitGroup.GetNowPageData());

    public void onBtnEasyClick() => Search(EASY);

    public void onBtnNormalClick() => Search(NORMAL);

    public void onBtnHardClick() => Search(HARD);

    public void FormTeam()
    {
        keepsChosenTeam = false;
        UnitTeamManager.GetInstance().DuelTeamIndex = null;
        PvpMatching.FormTeam(unitGroup.nowPageIndex);
    }

    public override void Open()
    {
        keepsChosenTeam = false;
        base.Open();
    }

    public override void Show()
    {
        base.Show();

        // The player may have changed the teams since the screen was last shown.
        ShowTeams(UnitTeamManager.GetInstance());
    }

    /// <summary>Begins the search for an opponent. Despite the name, any level can be asked for.</summary>
    public void selectHardBattle(int level, string teamText)
    {
        IsSearching = true;

        // After the match, this screen opens with the same team again.
        UnitTeamManager.GetInstance().DuelTeamIndex = unitGroup.nowPageIndex;
        this.Ask<PvPFindRival>(request => request.Request(level, teamText)).Refused(StopSearching);
        Waiting.ShowWaitingPanel(unitGroup.GetNowPageData().FirstOrDefault(), Withdraw);
    }

    // Teams are formed on another screen. Here a tap on a member must not remove it from the team.
    protected override void OnAwake()
    {
        foreach (var slot in unitGroup.Pages.SelectMany(page => page.UnitSlots)) slot.showType = UnitItemType.NoOperation;
        foreach (var slot in unitGroup.Pages.SelectMany(page => page.SkillSlots)) slot.showType = unitComSkillType.NoOperation;

        // The third union skill needs a friend's unit, which a PVP team doesn't have.
        foreach (var page in unitGroup.groupItemList) page.skill02.Owner.SetActive(false);
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        IsSearching = false;
        arenaEnergy.EnergyCount = DataManage.Player.arenaEn;
        ConnectService.CreatePVPConnection();
        Listen(EngineEventType.PVP_BATTLE_FIND, PvPFindCallback);
    }

    protected override void OnClosed() => ConnectService.ClosePVPConnection();

    private void ShowTeams(UnitTeamManager teams)
    {
        foreach (var page in unitGroup.Pages) page.ClearAll();
        unitGroup.SetTeamMemberList(teams.unitPVPTeamList);

        // SetTeamMemberList has also shown the union skills of the quest teams. They are replaced by those of the PVP teams.
        foreach (var page in unitGroup.Pages) page.ClearAllSkill();
        unitGroup.SetCombSkillList(teams.unitTeamCombinedSkillPVPList);
        if (!keepsChosenTeam) unitGroup.GotoPage(teams.DuelTeamIndex ?? teams.nowPVPTeamIndex);
        keepsChosenTeam = true;
    }

    private void Search(int level)
    {
        if (IsSearching) return;
        var teamText = GetPVPFindJson();
        if (teamText == "") Toast.Show(LanguageManager.Get("meiyoubiandui"), "icon/unit");
        else selectHardBattle(level, teamText);
        UiSound.Select();
    }

    private void Withdraw()
    {
        IsSearching = false;
        PvpMatching.Withdraw();
    }

    private void StopSearching()
    {
        IsSearching = false;
        Waiting.HideWaitingPanel();
    }

    private void PvPFindCallback(EngineEvent e)
    {
        // The player may have withdrawn just before this message came. The server has then called the match off.
        if (!IsSearching) return;
        if (e.eventParams is not MessageEntity { ReceiveMessage: { } opponents } push) return;

        var keys = new PvpMatchKeys(push.RedisKey ?? "", push.onlyIdKey ?? "");
        BattleData.GetInstance().PVPDecode(
            JsonNode.Parse(opponents)!, unitGroup.GetNowPageData(), keys, unitGroup.GetNowPageSkillList());
        PvpMatching.LoadBattle();

        // The waiting panel closes only now, so that it stays in sight until the loading screen covers it.
        StopSearching();
    }
}
