/*
 * Plays duels and matches of pairs from the search to the result, against townspeople and against
 * up to three other persons, and compares the screens, the medals and the server's records. A test
 * starts at a prepared stop and may bring in companions, whose games it drives through Do and Get.
 * Statics such as Battle, DataManage.Player and Preferences belong to the game in whose call they
 * are read, so it matters whether a line stands inside or outside a companion's Do. Delays, short
 * timers and listeners are set before the step they are meant to influence.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Live matches, from the search to the result and back, with townspeople and with other persons.</summary>
public sealed class LiveMatchJourneys
{
    [Fact]
    public void ADuelWithATownspersonIsFoughtToTheEndAndAgain() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        // Taken before the first search, so that both rounds can be checked against the skill that
        // was chosen on the page.
        var chosen = game.Find<UnitGroup>()!.GetNowPageSkillList().OfType<UnionSkillData>().Single();

        // The order counts: rePlayBtn has to lead back to a screen with btnEasy for the second
        // round, while endBtn leaves for the ring that is awaited after the loop.
        foreach (var way in (string[])["rePlayBtn", "endBtn"])
        {
            game.Tap("btnEasy");
            game.PlayAlong();
            Assert.True(chosen.IsSame(BattleData.GetInstance().unionSkillDatas.OfType<UnionSkillData>().Single()));
            Assert.All(Battle.battleContext.frendTroops, unit => Assert.True(unit.hp > 0));
            // No unit carries the rim of ownership in a duel. In a match of pairs the player's own
            // three units do.
            Assert.Empty(OwnersOfMarkedUnits(game));

            var result = game.FightUntil<PVPUI2v2BattleResultUI>();
            // Seats 0 and 1 belong to this player's side and 2 and 3 to the other, so a duel fills
            // only the first seat of each.
            Assert.Equal([true, false, true, false], result.seats.Select(seat => seat.Owner.IsActive));
            Assert.Equal(game.HasWonMatch, result.winPanel[0].IsActive);
            game.Tap(way);
        }

        game.WaitForControl("UpCont/Arena");
        // Two finished duels with townspeople send no result and leave the record at 4 wins and 2
        // defeats.
        Assert.Empty(game.Line.RequestsTo(ApiPaths.PVP_BATTLE_END));
        Assert.Equal((4, 2), (DataManage.Player.pvpRecordData.cycleWins, DataManage.Player.pvpRecordData.cycleDefeats));
    });

    [Fact]
    public void TwoPersonsDuelAndSeeTheSameEnd() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Line.Delay = 0.2;
        var rival = game.MeetARival();
        game.PlayAlong();
        rival.Do(other => other.PlayAlong());

        game.SeeTheSameEnd(rival);
        Assert.Equal("ユウキ", PVPBattleResultManager.GetInstance().enemyPlayer01!.name);
    });

    [Fact]
    public void ASearchWaitsForAnotherPersonWhoIsAboutToSearch() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var friend = game.Join(Prepared.MidGame, "ユウキ");
        friend.Do(other =>
        {
            other.EnterTheLiveHouse();
            other.Tap("btn1v1");
            other.WaitForControl("btnNormal");
        });
        game.Tap("btnNormal");
        // The friend is on the duel screen but has not searched yet. This search must hold out for
        // 8 seconds instead of settling for a townsperson, and the name shown afterwards tells who
        // was found.
        game.Wait(8);

        friend.Do(other => other.Tap("btnNormal"));

        game.WaitForControls();
        Assert.True(game.Shows("ユウキ"));
    });

    [Fact]
    public void ADuelsHudComesWithItsClockAndARivalWhoLeavesIsNamed() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var rival = game.MeetARival();
        Assert.True(game.WaitFor<MatchClock>().seconds.Enabled);

        // Inside rival.Do, Battle is the rival's battle. Destroying its owner makes the rival
        // leave while this player's game runs on.
        rival.Do(_ => ((PVPBattleManage)Battle).Owner.Destroy());

        game.WaitForText("ユウキさんが退出しました");
        Assert.True(game.WaitFor<PVPUI2v2BattleResultUI>().winPanel[0].IsActive);
    });

    [Fact]
    public void TwoPersonsPairByInvitationAndShareTheirResult() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        // Listening starts before anybody gets ready. Single() further down then also proves that
        // this game reported itself ready just once.
        var readies = game.Overhear(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE);
        var partner = game.InviteAFriend();
        partner.Do(other => other.Tap("acceptBtn"));
        partner.Do(other => other.GetReady());
        game.GetReady();

        game.WaitFor<PVPStageTitle>();
        // Checked in every frame, because an overlap of the stage title and the controls might
        // last only a moment.
        game.EveryFrame(() => Assert.False(game.Find<PVPStageTitle>() != null && game.Find<HudControls>() != null));
        game.PlayAlong();
        partner.Do(other => other.PlayAlong());
        var result = game.FightUntil<PVPUI2v2BattleResultUI>();
        partner.Do(other => other.FightUntil<PVPUI2v2BattleResultUI>());
        var hasWon = game.HasWonMatch;
        Assert.Equal(hasWon, partner.Get(other => other.HasWonMatch));
        Assert.Equal(game.HitPointsInMatch, partner.Get(other => other.HitPointsInMatch));
        Assert.Equal(hasWon ? ("30", "10") : ("10", "0"), (result.medalsTxt.Value, result.countNumTxt.Value));
        // The rate includes this match: from 4 wins and 2 defeats, a win gives 5 of 7, or 71%, and
        // a loss 4 of 7, or 57%.
        Assert.Contains(hasWon ? ">71%<" : ">57%<", result.seats[0].card.rankScaleTxt!.Value);
        Assert.Contains("isInvite", readies.Single());
        string[] whyNothing = [LanguageManager.Get("pvpMedalsSpent"), LanguageManager.Get("pvpCampWeekOver")];
        Assert.DoesNotContain(whyNothing, game.Shows);
        // Replaces the real result with one that has a win and otherwise default values, so that
        // SetWinPoint must give both reasons for missing medals. This has to follow the checks of
        // the real medals, which it overwrites.
        PVPBattleResultManager.GetInstance().resultData = new() { winTag = 1 };
        result.SetWinPoint();
        Assert.All(whyNothing, why => Assert.True(game.Shows(why)));

        game.Tap("leftPlayer02/questBtn");
        game.WaitForText("ユウキさんにフレンド申請");
        game.Tap("MessageBox/enterBtn");
        // Nobody taps endBtn here. The result screen gets up to 40 seconds to give way to the
        // lobby by itself.
        var lobby = game.WaitFor<PVPUI2v2StandbyUI>(seconds: 40);
        Assert.Equal(hasWon ? ("5勝", "2敗") : ("4勝", "3敗"), (lobby.record.winTxt.Value, lobby.record.loseTxt.Value));
    });

    [Fact]
    public void FourPersonsPlayOneMatchAndEachIsBookedForTheirSide() => Journey.Play(game =>
    {
        var others = MeetThreeOthers(game);
        game.PlayAlong();
        others.ForEach(each => each.Do(other => other.PlayAlong()));
        var result = game.FightUntil<PVPUI2v2BattleResultUI>();
        others.ForEach(each => each.Do(other => other.FightUntil<PVPUI2v2BattleResultUI>()));

        var hasWon = game.HasWonMatch;
        // Which rival sits in which of the two seats is left open, so the names are sorted before
        // they are compared.
        Assert.Equal(["アオイ", "ナツメ"], result.seats[2..].Select(seat => seat.card.data!.name).Order());
        Assert.Equal([hasWon, !hasWon, !hasWon], others.Select(each => each.Get(other => other.HasWonMatch)));
        Assert.All(others, each => Assert.Equal(game.HitPointsInMatch, each.Get(other => other.HitPointsInMatch)));
        MatchCounts won = new(Wins: 1), lost = new(Defeats: 1);
        // The order is that of MeetThreeOthers: the partner first, then the two rivals. If this
        // player wins, the partner has one win and each rival one defeat, and nothing else may be
        // booked.
        Assert.Equal(
            hasWon ? [won, lost, lost] : [lost, won, won],
            others.Select(each => game.Server.Read(each.Account.PlayerId, player => player.State<PvpRecord>().Ever)));

        game.Tap("endBtn");
        game.Tap("otherTableBtn");
        game.Wait(1);
        // A person with one match and one win stands at 100%, so the tile must be that of somebody
        // from the winning side.
        var winner = hasWon ? "ユウキ" : "ナツメ";
        Assert.Equal("勝率100%", game.Find<PlayerInfoList>()!.itemList.Single(tile => tile.data!.name == winner).rateTxt!.Value);
    });

    [Fact]
    public void AMatchInWhichNobodyActsIsADrawForAllFour() => Journey.Play(game =>
    {
        var others = MeetThreeOthers(game);
        // Each of the four games keeps its own preferences, so the short timer is set in all of
        // them. Nobody plays along, so time runs out with no side ahead.
        Preferences.SetInt(BattleUIManage.PvpTimerPreference, 3);
        others.ForEach(each => each.Do(_ => Preferences.SetInt(BattleUIManage.PvpTimerPreference, 3)));

        var tie = LanguageManager.Get("campsTie");
        var result = game.WaitFor<PVPUI2v2BattleResultUI>();
        others.ForEach(each => Assert.Equal(tie, each.Get(other => other.WaitFor<PVPUI2v2BattleResultUI>().loseTitle.Value)));
        game.Wait(1);
        // A draw borrows the losing title with another text and with its lights off, and pays 10
        // medals, as many as a defeat.
        Assert.Equal((tie, "10"), (result.loseTitle.Value, result.medalsTxt.Value));
        Assert.False(result.loseLights.IsActive);
        int[] all = [game.Account.PlayerId, .. others.Select(each => each.Account.PlayerId)];
        Assert.All(all, id => Assert.Equal(1, game.Server.Read(id, player => player.State<PvpRecord>().Ever.Draws)));
    });

    [Fact]
    public void APlayerWhoChoosesNoSkillIsReadyAfterHalfAMinute() => Journey.Play(game =>
    {
        game.StartAt("pvp-pair");
        var readies = game.Overhear(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE);
        Assert.False(game.CanTap("selBtn"));
        // After 26 seconds the game must still be waiting for a choice. The one report that
        // follows lacks the mark isInvite, which a pair made by invitation does carry.
        game.Wait(26);
        Assert.Empty(readies);

        game.WaitForControls();

        Assert.DoesNotContain("isInvite", readies.Single());
        Assert.Equal([game.Account.PlayerId, game.Account.PlayerId, game.Account.PlayerId], OwnersOfMarkedUnits(game));
        // Three own units and three of the partner's, with no unit on the side twice.
        Assert.Equal(6, Battle.battleContext.frendTroops.DistinctBy(unit => unit.unitData.unitId).Count());
        Assert.Equal(PlayerStatus.ONLINE_2V2_BATTLING, PVPUIManager.GetInstance().playerNowStatus);
    });

    [Fact]
    public void APlayerWhoseUnitsAreAllDownIsToldWhetherThePartnerStillFights() => Journey.Play(game =>
    {
        game.StartAt("pvp-pair");
        game.GetReady();
        game.WaitForControls();
        // Takes from every own unit just the hit points it has left, which brings it to zero.
        // FindAll makes a list of its own, so the loop does not run over the troops themselves.
        Battle.battleContext.frendTroops.FindAll(BattleManage.IsOwn).ForEach(unit => unit.AddHP(-unit.hp));
        game.WaitForText(LanguageManager.Get("hudPartnerFights"));

        var match = (BattlePVPQuestData)BattleData.GetInstance().questData;
        // Lets go of the partner on the server, since the text must change from a partner who
        // still fights to a player who fights alone.
        game.Server.Do(() => game.Server.Get<Matches>().Release(match.friendPVPData!.playerId));

        game.WaitForText(LanguageManager.Get("hudFightsAlone"));
    });

    [Fact]
    public void AMatchThatTimeDecidesSaysSoBeforeASideFalls() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        Preferences.SetInt(BattleUIManage.PvpTimerPreference, 3);
        game.Tap("btnEasy");
        game.WaitForControls();

        game.WaitForText(LanguageManager.Get("hudTimeUpRule"));

        // Has to be asked between the text and the result screen: the announcement must come while
        // both sides still stand.
        Assert.False(Battle.Queue!.IsASideDefeated);
        game.WaitFor<PVPUI2v2BattleResultUI>();
    });

    [Fact]
    public void AMatchThatABlowHasDecidedDoesNotSayThatTimeDecides() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        Preferences.SetInt(BattleUIManage.PvpTimerPreference, 3);
        game.Tap("btnEasy");
        // The blow falls in the last second, so the clock can run out while the defeat is still
        // being shown.
        game.WaitUntil(() => Battle is PVPBattleManage { isGo: true, Countdown.SecondsLeft: 1 });
        game.FellTheHeroes();

        var saysTimeUp = false;
        // Gathers over all frames whether the text was ever seen, since a look at the end would
        // miss one that came and went.
        game.EveryFrame(() => saysTimeUp |= game.Shows(LanguageManager.Get("hudTimeUpRule")));
        game.WaitFor<PVPUI2v2BattleResultUI>();
        Assert.False(saysTimeUp);
    });

    [Fact]
    public void TheSearchIsSeenUntilTheLoadingScreenCoversIt() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("btnEasy");
        var search = game.WaitFor<WaitingPanelControl>();
        // Looks at the first moment the search is gone. If the loading screen did not cover
        // everything by then, the player would see a gap.
        game.WaitUntil(() => !search.Owner.IsActive);
        Assert.True(SceneConstant.changeSceneLoading.CoversAll);
    });

    [Fact]
    public void ACancelledDuelDoesNotBeginAfterAll() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Line.Delay = 1;
        game.Tap("btnHard");
        game.Wait(3.5);
        var isFound = false;
        // The slow line lets the rival's arrival and the cancelling cross. That isFound is true at
        // the end proves that a rival really came after this point, so the test cannot pass merely
        // because none was found.
        game.Find<BattleSelectOneToOneControl>()!.Listen(EngineEventType.PVP_BATTLE_FIND, () => isFound = true);

        game.Tap("cancelBtn");
        game.Wait(10);

        Assert.True(isFound);
        Assert.True(game.CanTap("btnHard"));
        // The server must have let the player go as well, not just the screen.
        Assert.False(game.Server.Get<Matches>().Holds(game.Account.PlayerId));
    });

    [Fact]
    public void AnEmptyPageSeeksNobodyUntilItsTeamIsFormed() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("leftBtn");
        game.Wait(1);
        game.Tap("btnEasy");
        game.WaitForText(LanguageManager.Get("meiyoubiandui"));
        // The empty page is turned down by the game itself, before anything is sent.
        Assert.Empty(game.Line.RequestsTo(ApiPaths.PVP_FIND_RIVAL));

        game.Tap("editBtn");
        game.WaitFor<UnitTeamUI>();
        game.Tap("item_5");
        game.Tap("UnitTeamUI/CloseBtn");
        game.WaitForControl("btnEasy");
        var team = game.Find<BattleSelectOneToOneControl>()!.unitGroup.nowUnitGroupItem;
        Assert.Single(team.GetDataList());
        // A team of one unit still offers two skill slots.
        Assert.Equal(2, team.SkillSlots.Count(slot => slot.Owner.ActiveSelf));
        game.Tap("btnEasy");
        game.WaitUntil(() => game.Line.RequestsTo(ApiPaths.PVP_FIND_RIVAL).Any());
    });

    [Fact]
    public void TheChosenTeamStaysWhileAnotherScreenIsLookedAt() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var teams = game.Find<BattleSelectOneToOneControl>()!.unitGroup;
        // Turns away from the page the screen opened on, so that a return to that page would be
        // noticed.
        game.Tap("leftBtn");
        game.Wait(1);
        var chosen = teams.nowPageIndex;

        UnitAttributeMiniUI.OpenFor(DataManage.GetInstance().unitList[^1]);
        game.Tap("ChangePanelBtn");
        game.WaitForControl("sellBtn");
        game.PressBack();
        game.WaitForControl("ChangePanelBtn");

        Assert.Equal(chosen, teams.nowPageIndex);
    });

    [Fact]
    public void ThereIsOneWaitingPanelHoweverOftenItIsAskedFor() => Journey.Play(game =>
    {
        game.StartAt("pvp");
        var screen = game.Find<BattleSelectMainControl>()!;
        var waiting = PvpWaitingPanelManager.GetInstance();
        // Asks for the panel twice but cancels once. A second panel would remain on top, and Peek
        // would not return the screen. Hiding it again after the cancel must do no harm either.
        screen.onBtn2v2Tag();
        screen.onBtn2v2Tag();
        game.Tap("cancelBtn");
        waiting.HideWaitingPanel();
        game.Wait(0.5);
        Assert.Same(screen, ViewController.GetInstance().Peek());
    });

    // Brings three other persons to the lobby, and leads all four into one match of pairs.
    // Returns the partner, and then the two rivals.
    private static List<Companion> MeetThreeOthers(Journey game)
    {
        game.StartAt("pvp-lobby");
        // Callers rely on this order: index 0 becomes the partner, and 1 and 2 become the rivals.
        string[] names = ["ユウキ", "ナツメ", "アオイ"];
        var others = names.Select(name => game.Join(Prepared.MidGame, name)).ToList();
        others.ForEach(each => each.Do(other => other.EnterTheLobby()));
        game.Line.Delay = 0.2;
        game.ChoosePartner("ユウキ");
        game.Tap("startBattleBtn");
        others[0].Do(other => other.Tap("acceptBtn"));
        // The rivals search at random only after the partner has tapped to accept, so the pair by
        // invitation comes first and these two make up the other side.
        others[1..].ForEach(each => each.Do(other => other.Tap("startRandomBattleBtn")));
        game.GetReady();
        others.ForEach(each => each.Do(other => other.GetReady()));
        return others;
    }

    /// <summary>
    /// Looked up anew on every use, so it follows the game that is running at that moment. It may
    /// only be used once a battle exists.
    /// </summary>
    private static BattleManage Battle => BattleManage.GetInstance()!;

    /// <summary>
    /// Gives one player id for each plate with a visible rim, repeats included, so three own units
    /// yield the same id three times. It is evaluated when enumerated.
    /// </summary>
    private static IEnumerable<int> OwnersOfMarkedUnits(Journey game) =>
        game.All<UnitPlate>().Where(plate => plate.ownRim.IsActive).Select(plate => plate.Unit.mUnitLogic.unitData.playerId);
}
