/*
 * Tours the matches between players, from choosing a kind of match through the search, the lobby
 * and the pairing of skills to the fight and its result. The stops come in four groups that are
 * joined by name: each From refers to a stop in this class or in ModeStops, so whoever renames a
 * stop must rename it in its followers too. Draft methods prepare the player's camp and records,
 * while Journey methods act on the running game, its server or its line.
 */
using Yorunami.Server;

namespace Yorunami.Tour;

public sealed class PvpStops : IStops
{
    // A point on the lobby's list of partners.
    private static readonly Vector2 Tiles = new(800, 150);

    /// <summary>
    /// The groups lean on each other's names: Match starts from pvp-search in Lobby, Lobby starts
    /// from pvp in Duel, and Duel and Camp start from stops of the battle-modes screen.
    /// </summary>
    public IEnumerable<Stop> Stops => [.. Duel, .. Camp, .. Lobby, .. Match];

    private static IEnumerable<Stop> Duel =>
    [
        Stop.At<BattleSelectMainControl>("pvp").From("battle-modes-versus").InTown().Arranged(PlayAWeek).Tap("UpCont/Versus")
            .After(2).Moves("light", "pairBox"),
        Stop.At<BattleSelectOneToOneControl>("pvp-duel").From("pvp").Arranged(draft => draft.PlugInUnionSkills()).Tap("btn1v1")
            .After(2),
        Stop.At<WaitingPanelControl>("pvp-duel-search").From("pvp-duel").Tap("btnNormal").After(1).Restless().Drawn("pvp-search"),
        Stop.At<BattleSelectOneToOneControl>("pvp-duel-withdrawn").From("pvp-duel-search").Tap("cancelBtn").Once(),
        Stop.At<OpenPanel1v1>("pvp-duel-intro").From("pvp-duel")
            .Do(_ => PvpWaitingPanelManager.GetInstance().ShowOpenPanel1v1(DataManage.Player)),
        Stop.At<WaittingCircleControl>("pvp-duel-circle").From("pvp-duel").Do(_ =>
        {
            // The circle has to be shown first, since the next line reaches into waittingCircle
            // and would fail if it were still null.
            PvpWaitingPanelManager.GetInstance().ShowWaitingCircle();
            PvpWaitingPanelManager.GetInstance().waittingCircle!.cancelEnabled = true;
        }),
        Stop.At<AwaitingOthers>("pvp-duel-awaiting").From("pvp-duel-search").Do(LoadSlowly).OneWay().Restless()
            .Drawn("battle-versus"),
        Stop.At<PVPUI2v2BattleResultUI>("pvp-duel-result").From("pvp-duel-search").Do(FightToTheEnd).OneWay().Restless()
            .Drawn("pvp-result"),
    ];

    /// <summary>
    /// Only pvp-camps is reached by tapping. The two season results follow no other stop and differ
    /// just in the scores: 540 to 460 puts red ahead, and 0 to 0 is a tie.
    /// </summary>
    private static IEnumerable<Stop> Camp =>
    [
        Stop.At<PVPCampSelectUI>("pvp-camps").From("battle-modes").InTown().Tap("upBtn").ByHand(game => game.Wait(0.5))
            .Tap("UpCont/Camps").After(2).Sends("choose", "whiteBtn", "MessageBox/enterBtn").Once(),
        Stop.At<PVPRWEndRewardUI>("ranking-result").Do(_ => EndTheSeason(540, 460)).After(4).Restless(),
        Stop.At<PVPRWEndRewardUI>("ranking-result-tie").Do(_ => EndTheSeason(0, 0)).After(4).Restless().Drawn("ranking-result"),
    ];

    // The lobby asks for its table every few seconds, so it never comes to rest.
    private static IEnumerable<Stop> Lobby =>
    [
        Stop.At<PVPUI2v2StandbyUI>("pvp-lobby").From("pvp").Arranged(JoinRed).Arranged(draft => draft.PlugInUnionSkills())
            .Tap("pairBox", "btn2v2").After(2).Restless().Once().Drawn("pvp-partner").Sends("refresh", "refreshBtn"),
        Stop.At<PVPUI2v2StandbyUI>("pvp-lobby-campless").From("pvp").InTown().Tap("pairBox", "btn2v2").After(2).Restless().Once()
            .Drawn("pvp-partner"),
        Stop.At<PVPUI2v2StandbyUI>("pvp-lobby-full").From("pvp").As(Prepared.Full).Arranged(Neighbours.BefriendFifty)
            .Tap("pairBox", "btn2v2", "changeTableBtn").ByHand(game => game.Drag(Tiles, Tiles + new Vector2(0, 330)))
            .Restless().Once()
            .Drawn("pvp-partner").Moves("scroll", game => game.Drag(Tiles, Tiles + new Vector2(0, 300), flings: true)),
        Stop.At<PlayerInfoPanel>("pvp-partner").From("pvp-lobby").Do(ChooseARegular).Restless().Once()
            .Sends("invite", "startBattleBtn").Moves("table", "guildTableBtn"),
        Stop.At<PVPWaitingPanel>("pvp-inviting").From("pvp-partner").Tap("startBattleBtn").After(1.5).Restless().Once()
            .Drawn("pvp-search"),
        Stop.At<PVPPlayerInfoPanel>("pvp-partner-team").From("pvp-partner").Tap("attBtn").Restless()
            .Sends("befriend", "addFriendBtn"),
        Stop.At<PVPUI2v2RewardPanel>("pvp-rewards").From("pvp-lobby").Tap("rewardBtn").Restless(),
        Stop.At<PVPFriendInviterPanel>("pvp-invited").From("pvp-lobby").Do(BeInvited).Restless()
            .Sends("accept", "acceptBtn").Sends("decline", "declineBtn"),
        Stop.At<PVPWaitingPanel>("pvp-search").From("pvp-lobby").Tap("startRandomBattleBtn").After(1.5).Restless(),
    ];

    /// <summary>
    /// Follows one match from the pairing to its end. Both pvp-fight and pvp-result branch off at
    /// pvp-title, so the result doesn't depend on the pvp-fight stop.
    /// </summary>
    private static IEnumerable<Stop> Match =>
    [
        Stop.At<PVPCombinedSkillSelectUI>("pvp-pair").From("pvp-search").ByHand(game => game.WaitFor<PVPCombinedSkillSelectUI>())
            .Restless().Once(),
        Stop.At<PVPCombinedSkillSelectUI>("pvp-pair-unions").From("pvp-pair").Do(PairWithATwin).Restless().Once()
            .Drawn("pvp-pair"),
        Stop.At<PVPCombinedSkillSelectUI>("pvp-pair-ready").From("pvp-pair").ByHand(game => game.GetReady()).After(0.5)
            .Restless().Once(),
        Stop.At<PVPStageTitle>("pvp-title").From("pvp-pair-ready").ByHand(game => game.WaitFor<PVPStageTitle>()).After(1.2)
            .OneWay().Restless().Drawn("battle-versus"),
        Stop.At<HudControls>("pvp-fight").From("pvp-title").ByHand(game => game.WaitForControls()).OneWay().Restless()
            .Drawn("battle-arena"),

        // The fight goes on below the question, so that something new is heard at every opening.
        Stop.At<MessageBox>("pvp-close").From("pvp-fight").Do(game => game.Host.CloseWindow()).Once().Restless()
            .Drawn("battle-pause"),
        Stop.At<PVPUI2v2BattleResultUI>("pvp-result").From("pvp-title").Do(FightToTheEnd).OneWay().Restless()
            .Sends("befriend", "rightPlayer01/questBtn"),
    ];

    /// <summary>
    /// The invitation is made on the server for this player's id. Nothing is opened in the client
    /// here, so it has to learn of the invitation from the server.
    /// </summary>
    public static void BeInvited(Journey game) =>
        game.Server.Change(game.Account.PlayerId, game.Server.Get<Invitations>().InviteFromTown);

    /// <summary>Chooses a partner for a match: one of the waiting townspeople who are sure to accept.</summary>
    public static void ChooseARegular(Journey game) =>
        game.ChoosePartner(game.Server.Get<Regulars>().FreeInLobby().First(Regulars.IsReliable).Name);

    // Gives the partner the same leader as the player. Either leader can then fire the same union skill with their own second
    // unit.
    private static void PairWithATwin(Journey game)
    {
        // Takes the first three units, so the player's list must hold at least three, or the range
        // throws.
        var team = DataManage.GetInstance().unitList[..3];
        var twin = new UserUnitData { unitId = 1, lv = 40, listType = UnitOrigin.Display };
        twin.SetMUnitID(team[0].mUnitId);
        // The panel gets one list of four, with the player's three units first and the twin last.
        // It must already be open, as it is at pvp-pair.
        game.Find<PVPCombinedSkillSelectUI>()!.SetDataList([.. team, twin]);
    }

    // Loads a match on a slow line. The rival is ready, but the server learns late that this client is ready too.
    private static void LoadSlowly(Journey game)
    {
        // The delay rises only once the old scene is being left, so the steps up to there run at
        // normal speed. It must go back to 0 when leaveBtn is there, or the rest of the journey
        // would be slow as well.
        game.WaitUntil(() => SceneConstant.sceneController.IsLeavingScene);
        game.Line.Delay = 20;
        game.WaitForControl("leaveBtn");
        game.Line.Delay = 0;
    }

    private static void FightToTheEnd(Journey game)
    {
        game.PlayAlong();
        game.FightUntil<PVPUI2v2BattleResultUI>();
    }

    private static void JoinRed(Draft draft) => draft.Get<Camps>().Choose(draft.Player, Server.Camp.Red);

    private static void PlayAWeek(Draft draft)
    {
        // Six matches, lost whenever the number divides by 3: 0 and 3 are lost, while 1, 2, 4 and
        // 5 are won. That makes four wins to two losses, with a win as the latest.
        for (var match = 0; match < 6; match++)
            draft.Get<PvpRecords>().Record(draft.Player, match % 3 == 0 ? MatchResult.Lost : MatchResult.Won);
    }

    private static void EndTheSeason(int red, int white)
    {
        // The scores must be in place before the event below is posted, because the event carries
        // no data of its own.
        DataManage.GetInstance().pvpRedWhiteRewardData =
            new PVPRedWhiteRewardData { red = red, white = white, rewardCount = 200 };
        EngineEventManager.Post(EngineEventType.LOGIN_BONUS_COMPLETE_EVENT);
    }
}
