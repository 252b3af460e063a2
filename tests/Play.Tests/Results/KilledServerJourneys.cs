/*
 * Plays quest 5-4 up to a chosen point, breaks something there and checks what the next login
 * makes of the fight. PlayUpTo leads the game to a Moment and may leave the line losing replies;
 * BringAbout then causes an End, or the test itself kills the server. After that the game starts
 * as for a returning player, and the tests look at holdings, quest progress and messages. A fight
 * counts as won from the moment its result panel has opened, even if no reply about it has come
 * back.
 */
namespace Yorunami.Play.Tests;

/// <summary>
/// A fight that the end of the server, the line or the game interrupts. Afterwards the player has either the stamina back or the
/// rewards.
/// </summary>
public sealed class KilledServerJourneys
{
    public enum Moment
    {
        /// <summary>
        /// The order is that of play and must stay so, because the first test compares the values
        /// with &gt;= and &lt;. At a value that ends in Unanswered the request goes out but its
        /// reply is lost.
        /// </summary>
        Standby, StartUnanswered, Loading, Battle, LastBlow, VictoryUnanswered, Banner, Drops, SaleUnanswered, LastPanel,
    }

    public enum End { OfServer, OfLine, OfLogin, OfOpeningHours, OfLongSleep, OfLineInLongSleep, OfGame }

    /// <summary>
    /// Takes in each value of the enum, so a new Moment is tested at once and needs its place in
    /// PlayUpTo.
    /// </summary>
    public static TheoryData<Moment> Moments => [.. Enum.GetValues<Moment>()];

    [Theory]
    [MemberData(nameof(Moments))]
    public void ThePlayerEndsWithTheStaminaOrTheRewardsAndNeverBoth(Moment moment) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var before = Holdings();
        var quest = MasterDataManage.Require<MQuest>(110504);
        PlayUpTo(game, moment);
        game.Server.Kill();
        // PlayUpTo may have left the line losing replies, and then the next login would get no
        // answer either.
        game.Line.State = LineState.Working;
        game.Wait(2);
        game.Server.Start();
        game.Answer("wangluocuowu");
        game.StartAsReturningPlayer();
        game.ExpectErrors("The server closed the connection");
        game.Wait(0.5);

        // At Battle the holdings must be the same as before. At Drops the quest's cost is gone,
        // and 30 crystals and one unit have come.
        var isWon = moment >= Moment.LastBlow;
        // The one planted unit is sold again in the last two moments. At SaleUnanswered the sale
        // counts although the game never hears of it.
        var newUnits = moment < Moment.SaleUnanswered ? 1 : 0;
        var afterVictory = (before.Stamina - quest.ap, before.Crystals + 30, before.Units + newUnits);
        Assert.Equal(isWon ? afterVictory : before, Holdings());
        Assert.Equal(isWon, QuestProgress.IsCleared(quest));
    });

    [Theory]
    [InlineData(End.OfServer)]
    [InlineData(End.OfLine)]
    [InlineData(End.OfLogin)]
    [InlineData(End.OfOpeningHours)]
    [InlineData(End.OfLongSleep)]
    [InlineData(End.OfGame)]
    public void WhatBecameOfAFightIsToldOnceAtTheNextStart(End end) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        PlayUpTo(game, Moment.Battle);
        BringAbout(game, end);
        game.Wait(1);
        // BringAbout has killed the server only for OfServer.
        game.Server.Start();
        game.StartAsReturningPlayer();
        game.WaitForText("中断");
        game.Tap("MessageBox/enterBtn");

        // A second start shows that the message was used up by the first.
        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        game.Wait(2);
        Assert.False(game.Shows("中断"));
    });

    // The last blow takes seconds to be shown, and the victory is reported only after that.
    [Theory]
    [InlineData(End.OfOpeningHours)]
    [InlineData(End.OfLineInLongSleep)]
    [InlineData(End.OfGame)]
    public void AVictoryThatCouldNotBeReportedCountsAfterTheNextLogin(End end) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        PlayUpTo(game, Moment.Battle);
        // Stops when the victory is settled but not yet reported, so that the interruption falls
        // between the two.
        game.RoutUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true });
        BringAbout(game, end);
        game.StartAsReturningPlayer();
        game.WaitForText(LanguageManager.Get("lateResultTaken"));

        Assert.True(QuestProgress.IsCleared(MasterDataManage.Require<MQuest>(110504)));
        // Gives a second showing of the scene time to appear. Single then demands exactly one
        // entry of that name, whatever other scenes were seen.
        game.Wait(10);
        Assert.Single(game.ScenesSeen, "110504_win");
    });

    [Fact]
    public void AVictoryThatTheServerHasRefusedTwiceCountsBeforeTheNextFightBegins() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        PlayUpTo(game, Moment.Battle);
        game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Refused;
        game.RoutUntil<BattleResultPanelScript>();
        game.Answer(ApiInfoCode.ServerFailure);
        // Set anew before the player leaves, so that the report is refused a second time and is
        // still open when the next quest is chosen.
        game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Refused;
        game.PressBack();
        game.WaitForHome();
        game.StartQuest("1-1");
        Assert.True(QuestProgress.IsCleared(MasterDataManage.Require<MQuest>(110504)));
    });

    private static void BringAbout(Journey game, End end)
    {
        switch (end)
        {
            case End.OfServer:
                game.Server.Kill();
                GameInitialization.Restart();
                break;
            case End.OfLine:
                game.Line.Break();
                game.Answer("wangluocuowu");
                game.ExpectErrors("The line broke.");
                break;
            case End.OfLogin:
                // Prepared before the line breaks, so that the login after the sleep is the one
                // that is refused.
                game.Line.Mishaps[ApiPaths.PLAYER_LOGIN] = Mishap.Refused;
                game.Line.Break();
                game.Sleep(60);
                game.Answer(ApiInfoCode.ServerFailure);
                break;
            case End.OfOpeningHours:
                // The closing is announced a little ahead. Once the player has answered its
                // message, an empty announcement replaces it, or the login that follows would be
                // turned away.
                var start = game.Server.Now.AddSeconds(5.1);
                game.Server.Announce(new Server.Maintenance { Start = start, End = start.AddHours(1) });
                game.Answer("fuwuqiweihule");
                game.Server.Announce(new Server.Maintenance());
                break;
            case End.OfLongSleep:
                game.Sleep(3600);
                break;
            case End.OfLineInLongSleep:
                game.Line.Break();
                game.Sleep(3600);
                break;
            // Stands for OfGame: the game alone starts again, while server and line go on.
            default:
                GameInitialization.Restart();
                break;
        }
    }

    /// <summary>
    /// Reads what the client holds. After an interruption this tells the server's view only once a
    /// login has filled it anew.
    /// </summary>
    private static (int Stamina, int Crystals, int Units) Holdings() =>
        (DataManage.Player.missionEn, DataManage.Player.coin, DataManage.GetInstance().unitList.Count);

    /// <summary>
    /// Walks through the fight in the order of Moment and returns as soon as the wanted one is
    /// reached.
    /// </summary>
    private static void PlayUpTo(Journey game, Moment moment)
    {
        game.GoToStandby("5-4");
        if (moment == Moment.Standby) return;

        // Must come before the tap, or the reply could arrive before the line begins to lose it.
        LoseRepliesFrom(Moment.StartUnanswered);
        game.Tap("StartBattleBtn");
        if (moment == Moment.StartUnanswered)
        {
            WaitForRequest(ApiPaths.BATTLE_START_NPC);
            return;
        }

        game.WaitUntil(() => SceneConstant.changeSceneLoading.IsUp);
        if (moment == Moment.Loading) return;
        game.WaitForControls();
        // Planted before the victory, so that the result holds the one unit that the first test
        // counts and the sale gives away.
        game.PlantDrops("10-100111-1");
        if (moment == Moment.Battle) return;

        LoseRepliesFrom(Moment.VictoryUnanswered);
        game.RoutUntil<BattleResultPanelScript>();
        if (moment == Moment.VictoryUnanswered) WaitForRequest(ApiPaths.BATTLE_VICTORY_NPC);
        // LastBlow doesn't wait for the report to go out, and yet is expected to count as won.
        if (moment is Moment.LastBlow or Moment.VictoryUnanswered) return;

        game.Wait(1);
        if (moment == Moment.Banner) return;
        game.TapThroughResultUntil<DropList>();
        if (moment == Moment.Drops) return;

        LoseRepliesFrom(Moment.SaleUnanswered);
        game.Tap("sellBtn");
        if (moment == Moment.SaleUnanswered) WaitForRequest(ApiPaths.UNIT_SELL_REQUEST);
        else game.WaitFor<FinalPanel>();

        // From then on the server still acts on each request, but its replies are lost.
        void LoseRepliesFrom(Moment at)
        {
            if (moment == at) game.Line.State = LineState.LosingReplies;
        }

        void WaitForRequest(string path) => game.WaitUntil(() => game.Line.Requests.Exists(request => request.Path == path));
    }
}
