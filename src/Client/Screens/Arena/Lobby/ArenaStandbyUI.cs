/*
 * Draws the arena lobby from the shared player data and starts fights from it. Opening it
 * subscribes to events and asks for the first page of the ranking. Show and the end of a fight
 * both run Refresh, which redraws the main unit, team, tickets, class and season timer, while the
 * energy and team events redraw only their own part. Starting a fight sends a request after the
 * checks and puts the present standing in the store, with which a later Refresh compares the new
 * one.
 */
using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

/// <summary>
/// The lobby of the arena, where the player starts a fight. It shows their class, tickets and team, and four lists.
/// </summary>
public sealed partial class ArenaStandbyUI : ScreenView
{
    private const float SpentTicketAlpha = 0.28f;

    [Wired] public ArenaEnergyControl aeBar = null!;
    [Wired] public List<Image> tickets = [];
    [Wired] public UnitAttributeList topUnitPanel = null!;
    [Wired] public List<UnitItem> unitItemList = [];
    [Wired] public ArenaBand band = null!;
    [Wired] public BattleModelArenaPanel season = null!;
    private ArenaStartBattleApi? lastStart;

    private static DataManage Store => DataManage.GetInstance();
    private static ArenaManager Arena => ArenaManager.GetInstance();
    private static UnitTeamManager Teams => UnitTeamManager.GetInstance();

    // While a fight is being started, the lobby has to stay: the ticket may be spent, and only the lobby leads to the fight.
    protected override bool MayClose => base.MayClose && !IsStarting;

    /// <summary>
    /// Before the first start lastStart is null, which doesn't match the pattern, so this is false.
    /// </summary>
    private bool IsStarting => lastStart is { IsDone: false };

    public override void Show()
    {
        base.Show();
        Refresh();
        UiSound.Play("06_LIGHT-BATTLE_TOP");
    }

    public void Refresh()
    {
        InitTopUnitShow();
        ShowTeamData();
        ShowArenaEnergy();
        PlayerRankUpAnimation();
        season.RefreshTimer();
    }

    protected override void OnOpening()
    {
        Listen(ARENA_REFRESH_ENERGY_EVENT, OnRefreshEnergyEvent);
        Listen(PLAYER_UPDATE_ARENA_ENERGY, OnRefreshEnergyEvent);
        Listen(UNIT_TEAM_API_REQUEST_COMPLETE, OnRefreshUnitTeamEvent);
        Listen(ARENA_BATTLE_END_EVENT, Refresh);
        FirstRequestRankList();
    }

    protected override void OnClosing() => arenaExpBar.StopAnimation();

    private static void OnArenaBattleStartEvent() => SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_ARENA);

    private void OnRefreshEnergyEvent() => ShowArenaEnergy();

    private void OnRefreshUnitTeamEvent() => ShowTeamData();

    private void InitTopUnitShow()
    {
        // If no unit is found for this id, the panel keeps what it showed before.
        if (Store.GetUserUnitData(DataManage.Player.mainUnitId) is { } unit) topUnitPanel.SetData(unit);
    }

    private void ShowTeamData()
    {
        var places = Teams.GetArenaUnitList();
        Log.Warning("编队魔灵数:" + places.Count);
        // Icons past the end of the team get the default entry, so a member who has left doesn't
        // stay on show. With three places, the fourth icon asks for index 3 and gets none.
        foreach (var (place, icon) in unitItemList.Index()) icon.SetUnitData(places.ElementAtOrDefault(place));
        band.Show(places);
    }

    private void ShowArenaEnergy()
    {
        aeBar.EnergyCount = DataManage.Player.arenaEn;
        // With a count of 2, the tickets at indexes 0 and 1 are opaque and the others are dimmed
        // to 0.28.
        foreach (var (index, ticket) in tickets.Index()) ticket.Alpha = index < aeBar.EnergyCount ? 1 : SpentTicketAlpha;
    }

    private void OnCloseBtnEvent() => Close();

    // Called by the help button.
    private void OnAttributeBtnEvent() => CommonWebView.OpenLink(PageLink.Arena);

    private void OnChangeTopUnitBtnEvent() => Entrances.ByTap(Entrances.MainUnitDetail);

    private void OnEditBtnEvent()
    {
        InstantiateController.Open<ArenaTeamUI>(PrefabPaths.ARENA_UNIT_TEAM_UI_PATH);
        UiSound.Tap();
    }

    private void OnStartBattleBtnEvent()
    {
        UiSound.Tap();
        if (!ValidateManager.CheckArenaHasTeam()) return;
        if (!Purpose.Allows(ArenaClosedBox.CheckIsOpen, ValidateManager.CheckArenaEnergy)) return;

        Log.Warning(ArenaManager.CreateArenaPbm(Teams.GetArenaUnitDataList()));
        // IsStarting watches this request, and the battle scene loads only in its callback.
        lastStart = this.Ask<ArenaStartBattleApi>(request => request.Request(Standing.arenaClass)).Then(OnArenaBattleStartEvent);

        // After the fight, the lobby shows how the player's standing has changed since now.
        Store.StartAPD = Standing;
    }
}
