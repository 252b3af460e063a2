using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>One against one: the player picks a team and a level, and the server finds the opponent.</summary>
public sealed class BattleSelectOneToOneControl : ScreenView
{
    public const int EASY = 1, NORMAL = 2, HARD = 3;

    [Wired] public ArenaEnergyControl arenaEnergy = null!;
    [Wired] public UnitGroup unitGroup = null!;

    // The chosen team stays while another screen is looked at, unless teams are formed there.
    private bool keepsPage;

    public bool IsSearching { get; private set; }

    private static PvpWaitingPanelManager Waiting => PvpWaitingPanelManager.GetInstance();

    public string GetPVPFindJson() => BattlePVPQuestData.PVPpbm(unitGroup.GetNowPageData());

    public void onBtnEasyClick() => Search(EASY);

    public void onBtnNormalClick() => Search(NORMAL);

    public void onBtnHardClick() => Search(HARD);

    public void FormTeam()
    {
        (keepsPage, UnitTeamManager.GetInstance().DuelTeamIndex) = (false, null);
        PvpMatching.FormTeam(unitGroup.nowPageIndex);
    }

    public override void Open()
    {
        keepsPage = false;
        base.Open();
    }

    /// <summary>Also on the way back from forming a team.</summary>
    public override void Show()
    {
        base.Show();
        ShowTeams(UnitTeamManager.GetInstance());
    }

    public void selectHardBattle(int level, string teamText)
    {
        IsSearching = true;

        // The lobby opens on it again after the match.
        UnitTeamManager.GetInstance().DuelTeamIndex = unitGroup.nowPageIndex;
        this.Ask<PvPFindRival>(request => request.Request(level, teamText)).Refused(StopSearching);
        Waiting.ShowWaitingPanel(unitGroup.GetNowPageData().FirstOrDefault(), Withdraw);
    }

    // Teams are formed on a screen of their own; here a tap must not take a member off the page.
    protected override void OnAwake()
    {
        foreach (var slot in unitGroup.Pages.SelectMany(page => page.UnitSlots)) slot.showType = UnitItemType.NoOperation;
        foreach (var slot in unitGroup.Pages.SelectMany(page => page.SkillSlots)) slot.showType = unitComSkillType.NoOperation;

        // The third union skill is one with a friend's unit, and a PVP team has none.
        unitGroup.groupItemList.ForEach(page => page.skill02.Owner.SetActive(false));
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        (IsSearching, arenaEnergy.EnergyCount) = (false, DataManage.Player.arenaEn);
        ConnectService.CreatePVPConnection();
        Listen(EngineEventType.PVP_BATTLE_FIND, PvPFindCallback);
    }

    protected override void OnClosed() => ConnectService.ClosePVPConnection();

    // The picker brings the quest teams' union skills, which these teams could not fire.
    private void ShowTeams(UnitTeamManager teams)
    {
        foreach (var page in unitGroup.Pages) page.ClearAll();
        unitGroup.SetTeamMemberList(teams.unitPVPTeamList);
        foreach (var page in unitGroup.Pages) page.ClearAllSkill();
        unitGroup.SetCombSkillList(teams.unitTeamCombinedSkillPVPList);
        if (!keepsPage) unitGroup.GotoPage(teams.DuelTeamIndex ?? teams.nowPVPTeamIndex);
        keepsPage = true;
    }

    private void Search(int level)
    {
        if (IsSearching) return;
        if (GetPVPFindJson() is { Length: > 0 } teamText) selectHardBattle(level, teamText);
        else Toast.Show(LanguageManager.Get("meiyoubiandui"), "icon/unit");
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

    // A match that crossed the player's withdrawal on the line has been called off by it.
    private void PvPFindCallback(EngineEvent e)
    {
        if (!IsSearching || e.eventParams is not MessageEntity { ReceiveMessage: { } opponents } push) return;
        var keys = new PvpMatchKeys(push.RedisKey ?? "", push.onlyIdKey ?? "");
        BattleData.GetInstance().PVPDecode(JsonNode.Parse(opponents)!, unitGroup.GetNowPageData(), keys, unitGroup.GetNowPageSkillList());
        PvpMatching.LoadBattle();

        // Only now, so that it stays in sight until the loading screen covers it.
        StopSearching();
    }
}
