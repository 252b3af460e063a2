/*
 * Lets the client and the server work together while replies are lost, the line is silent, the
 * server restarts or the player stays away. Tests usually bring on the trouble, act, and then set
 * the line to Working, after which the game must recover or lead back to a fresh start. Balances
 * noted beforehand show whether a repeated request was paid twice. Errors that the trouble is
 * bound to log are named with ExpectErrors. StartFirstQuest and StayAway hold the steps that
 * several tests need.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The real client and the real server, with trouble on the line between them.</summary>
public sealed class LineJourneys
{
    private const int FirstQuest = 110101;

    [Fact]
    public void AQuestWhoseReplyIsLostIsAskedForAgainAndPaidOnce() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var stamina = DataManage.Player.missionEn;
        var started = 0;

        // The server receives and carries out the request, but its reply never arrives. The client
        // has to ask again, and the server must not charge the stamina a second time.
        game.Line.State = LineState.LosingReplies;
        StartFirstQuest().Then(() => started++);
        game.Wait(5);
        game.Line.State = LineState.Working;
        // Waiting also ends when the wait panel goes, so a quest that never started fails at the
        // check below. The three seconds after it would reveal a second callback.
        game.WaitUntil(() => started > 0 || !SceneConstant.waitPanle.Owner.IsActive);
        Assert.Equal(1, started);
        game.Wait(3);

        Assert.False(SceneConstant.waitPanle.Owner.IsActive);
        game.ExpectErrors("api WaitTimeout 10. api:/story/ready");
        Assert.Equal((1, stamina - MyPageManager.GetInstance().selectQuest!.ap), (started, DataManage.Player.missionEn));
        Assert.Null(MessageBoxManage.GetInstance().showData);

        var gold = DataManage.Player.gold;
        var isOver = false;
        // StartFirstQuest has put its quest into Chosen, which makes the cast hold. The victory is
        // reported without a fight.
        var quest = (ChosenMapQuest)MyPageManager.GetInstance().Chosen!;
        SceneConstant.UIContainer.Ask<BattleResultAPI>(report => report.BattleResultWinRequest(quest)).Then(() => isOver = true);
        game.WaitUntil(() => isOver);
        Assert.True(DataManage.Player.gold > gold);
    });

    [Fact]
    public void ADeadLineEndsInOneBoxAndOneTapLeadsBack() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Line.State = LineState.Silent;
        StartFirstQuest();
        game.WaitForBox("wangluocuowu");
        // Further failures in these 30 seconds must not pile up more boxes, or the single tap
        // below would not lead back.
        game.Wait(30);

        game.Line.State = LineState.Working;
        game.Tap("enterBtn");
        game.StartAsReturningPlayer();
        game.ExpectErrors("api WaitTimeout");
        game.ExpectErrors("Connecting timed out");
    });

    [Fact]
    public void AQuestionThatIsOpenWhenTheLineDiesCanBeAnsweredThroughout() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var isAnswered = false;
        MessageBoxManage.ShowTwoButtonPopup("買いますか？", null, cancel: () => isAnswered = true);
        game.Line.State = LineState.LosingReplies;
        SceneConstant.UIContainer.Ask<GetJsonTutorialStepApi>(request => request.Call());
        // Neither the wait panel nor the network error may cover the open question. The error's
        // box gets its turn after the player has answered.
        for (var seconds = 0; seconds < 30; seconds++)
        {
            game.Wait(1);
            Assert.True(game.CanTap("MessageBox/cancelBtn"));
        }

        game.Tap("MessageBox/cancelBtn");
        Assert.True(isAnswered);
        game.Line.State = LineState.Working;
        game.Answer("wangluocuowu");
        game.StartAsReturningPlayer();
        game.ExpectErrors("api WaitTimeout");
    });

    [Fact]
    public void AKillAtAnyFrameOfTheLoginLeadsBackHome() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        // The small delay spreads the login over many frames, so that the kills below strike at
        // different steps of it.
        game.Line.Delay = 0.02;
        // Frames 0, 3, 6 and so on up to 39 make 14 rounds. Each ends with a full return to the
        // game, so the next starts from the same state.
        for (var frames = 0; frames < 40; frames += 3)
        {
            GameInitialization.Restart();
            game.SkipLogo();
            game.Tap("btnStory");
            game.Host.StepFrames(frames);
            game.Server.Restart();
            game.Answer("wangluocuowu");
            game.StartAsReturningPlayer();
            game.ExpectErrors("The server closed the connection");
        }
    });

    /// <summary>
    /// The limit for an absence lies between 1,190 and 1,210 seconds. Below it the session and the
    /// home screen stay as they were.
    /// </summary>
    [Fact]
    public void ALongAbsenceStartsAfreshAndAShortOneGoesUnnoticed() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        StayAway(game, 1190);
        Assert.True(game.Find<MyPage>() != null && NoReturnSendServiceAPI.isLoginSuccess);

        StayAway(game, 1210);
        game.StartAsReturningPlayer();
    });

    [Fact]
    public void ABattleSurvivesAMinimisedWindowAndItsLostResultIsPaidOnce() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        DataManage.Player.isOpenAutomaticBattle = true;
        var crystals = DataManage.Player.coin;
        game.StartQuest("1-1");
        StayAway(game, 60);

        // Replies are lost from before the end of the fight, so that the one to the victory report
        // is among them. The repeat after the line recovers must pay the 30 crystals once in all.
        game.Line.State = LineState.LosingReplies;
        game.FightUntil<EndingBanner>();
        game.Wait(1);
        game.Line.State = LineState.Working;
        game.FightToResult();

        game.ExpectErrors("api WaitTimeout 10. api:/story/victory");
        Assert.Equal(crystals + 30, DataManage.Player.coin);
        Assert.Null(MessageBoxManage.GetInstance().showData);
    });

    [Fact]
    public void ARequestMadeInTheFrameOfAReconnectionLeavesAfterItsLogin() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var isAnswered = false;
        SceneConstant.UIContainer.Ask<GetJsonTutorialStepApi>(request => request.Call()).Then(() => isAnswered = true);
        SceneConstant.networkController.GameReconnection();
        // Two seconds are far less than the ten after which a request is repeated, so the answer
        // cannot come from a repeat.
        game.WaitUntil(() => isAnswered, seconds: 2);
    });

    [Fact]
    public void AnnouncedMaintenanceIsShownAndEndsTheSessionInTime() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var start = game.Server.Now.AddSeconds(20);
        game.Server.Announce(new Maintenance { Message = "まもなく点検します", Start = start, End = start.AddHours(1) });

        game.WaitForText("まもなく点検します");
        game.WaitForBox("fuwuqiweihule");
        // The session has to end before the maintenance begins, not when the server is already
        // gone.
        Assert.True(game.Server.Now < start);
    });

    [Fact]
    public void AnAccountThatMovesAwayEndsTheGameAndLeftNoSecretOnTheDevice() => Journey.Play(game =>
    {
        // Debug logging is on so that the search for secrets covers the fullest log.
        Log.isDebug = true;
        game.StartAs(Prepared.PastTutorial);
        ChangeMobileRecordData? issued = null;
        SceneConstant.UIContainer.Ask<SetLeadCodeApi>(request => request.SetLeadCode("open-sesame"))
            .Then(answer => issued = answer.Record);
        game.WaitUntil(() => issued != null);

        // Preferences are written out first, since the search reads files and would miss what is
        // still in memory.
        Preferences.Save();
        var files = Directory.GetFiles(Device.ProfileFolder, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(".assetbundle"));
        var traces = string.Concat(files.Select(File.ReadAllText).Concat(game.Host.Log.Select(entry => entry.Text)));
        // The login's path must be found, which proves that requests are logged at all. Without it
        // the two checks below would pass on an empty log.
        Assert.Contains(ApiPaths.PLAYER_LOGIN, traces);
        Assert.DoesNotContain(DataManage.Player.verificationCode, traces);
        Assert.DoesNotContain("open-sesame", traces);

        // A second device uses the issued code and takes the account over. The game here must then
        // end and forget the account.
        new BareClient(game.Server).Ask(
            ApiPaths.DEVICE_CHANGE_VERIFY, new { deviceToken = "new", issued!.leadCode, issued.leadPass, queryFlag = false });
        game.Answer("gaishebeishangdezhanghaoyiyinji");
        game.WaitUntil(() => !game.Host.IsPlaying);
        Assert.True(Cookies.GetInstance().IsNewUser());
    });

    [Fact]
    public void OpeningTheGameTwiceEndsTheOlderOneAndKeepsTheAccount() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        using var installation = new Installation(game.Server);
        var account = game.Account;
        game.StartBeside(account, installation).Do(newer => newer.StartAs(account));

        game.Answer("gaizhanghaozaiqitadifangdenglu");
        game.WaitUntil(() => !game.Host.IsPlaying);
        // The account was opened elsewhere but not moved, so this device still knows it, unlike
        // after a change of device.
        Assert.False(Cookies.GetInstance().IsNewUser());
    });

    [Fact]
    public void TheDungeonsOfAWednesdayArriveOverASlowLine() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.Line.Delay = 4;
        SceneConstant.UIContainer.Add<GetSpecialMapDungeonAPI>().GetSpecialMapDungeons();
        game.WaitUntil(() => SpecialMapManager.GetInstance().specialMapData != null);

        var map = SpecialMapManager.GetInstance().specialMapData!;
        Assert.Equal(("水曜の水族館", 3), (map.leftList[0].name, map.leftList[0].daily_dungeon_open_day));
        Assert.All(map.leftList.Concat(map.bottomList), dungeon => Assert.NotEmpty(dungeon.dungeonQuest));
        // The reply carries picture names alone, so each must match a sprite that the client can
        // load.
        Assert.All(
            [map.leftList[0].image_resource_name, map.leftList[0].image_background],
            picture => Assert.NotNull(ResoucesManage.LoadSprite($"Game/{UIIconFactory.QUEST_UI_ATLAS}/{picture}")));
    });

    private static StartBattleApi StartFirstQuest()
    {
        // Chosen is set before the request because the callers read the quest's cost and its
        // result from it.
        MyPageManager.GetInstance().Chosen = ChosenStoryQuest.Of(MasterDataManage.Require<MQuest>(FirstQuest));
        var team = new BattleTeam(DataManage.GetInstance().unitList[..3], []);
        return SceneConstant.UIContainer.Ask<StartBattleApi>(request => request.Request(FirstQuest, difficulty: 0, team));
    }

    private static void StayAway(Journey game, double seconds)
    {
        game.Sleep(seconds);
        // Half a second of play lets the client notice how long it slept.
        game.Wait(0.5);
    }
}
