using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A townsperson's client in a match. It runs the real battle without a picture, in automatic mode.</summary>
internal sealed class BattleSeat(HostOptions options, LoadedTables tables) : IBattleSeat
{
    private HeadlessHost? host;
    private SeatChannel channel = null!;

    private bool? isWon;

    public void Join(SeatBriefing briefing)
    {
        Leave();

        // A new host becomes the current one. At the end of this method, the server's own host is the current one again.
        using var interlude = Host.Interlude();
        host = new HeadlessHost(options);
        LoadedTables.Current = tables;
        Chance.Seed(briefing.Seed);
        SetUp(briefing);
        var scene = new SceneObject("Battle");
        channel = scene.Add<SeatChannel>();
        scene.Add<BattleMain>();
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.BATTLE_GAME_OVER, OnGameOver);
    }

    public IReadOnlyList<SeatWord> Step(IReadOnlyList<(PvpPushType Type, string Content)> pushes, double seconds)
    {
        if (host is null || isWon is not null) return [];
        using var turn = host.Enter();
        channel.Said.Clear();
        channel.Unread = pushes;
        if (BattleManage.GetInstance() is PVPBattleManage { isGo: true, Queue.isGameOver: false } manager) Decide(manager);

        // If this step comes late, the game's time moves on by only a part of the delay, as in a player's window.
        host.StepAsWindow(seconds);
        foreach (var error in host.Errors) channel.Said.Add(new(SeatWordKind.Error, error.ToString()));
        host.Errors.Clear();
        if (isWon is { } won) channel.Said.Add(Verdict((PVPBattleManage)BattleManage.Running, won));

        return channel.Said;
    }

    public void Leave()
    {
        host?.Dispose();
        host = null;
        isWon = null;
    }

    private static void SetUp(SeatBriefing briefing)
    {
        // Nobody is logged in while the teams are read. Otherwise the units of the logged-in player would look for their discs in
        // the player's data, and a seat has none.
        DataManage.GetInstance().playerData = null;
        var self = PVPUserData.Parse(briefing.Team);
        var partner = briefing.Partner is null ? null : PVPUserData.Parse(briefing.Partner);
        DataManage.GetInstance().playerData = new PlayerData
        {
            playerId = self.playerId,
            name = self.name,
            tutorialStep = TutorialSteps.Finished,
        };

        var team = self.userUnitDataList;

        // A union skill counts as the player's own only if all its members are marked like this.
        team.ForEach(unit => unit.listType = UnitOrigin.Own);

        // The partner's leader can take part in union skills too.
        var unions = UnionAutomat.Choose(partner?.leader is { } partnersLeader ? [.. team, partnersLeader] : team);
        var opponents = new JsonArray([.. briefing.Opponents.Select(text => (JsonNode)text)]);

        // The keys of the match stay empty: they are for a connection to the server, and a seat has none.
        if (partner is null) BattleData.GetInstance().PVPDecode(opponents, team, new PvpMatchKeys("", ""), unions);
        else BattleData.GetInstance().PVPDecode(opponents, team, partner, unions);
    }

    private static void Decide(PVPBattleManage manager)
    {
        if (manager.battleOperationMode != EBattleOperationMode.AUTOMATIC_MODE)
            manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        UnionAutomat.Fire(manager);
    }

    private static SeatWord Verdict(PVPBattleManage manager, bool won)
    {
        var units = manager.battleContext.frendTroops.Concat(manager.battleContext.enemyTroops).OrderBy(unit => unit.unitId);
        // All clients of a match must come to the same HP, which tests compare.
        var hp = string.Join(' ', units.Select(unit => $"{unit.unitId}={unit.hp}"));
        if (won) return new(SeatWordKind.Won, hp);
        return new(manager.IsHpEqual ? SeatWordKind.Drawn : SeatWordKind.Lost, hp);
    }

    private void OnGameOver(EngineEvent e) => isWon = (bool)((object[])e.eventParams!)[0];
}
