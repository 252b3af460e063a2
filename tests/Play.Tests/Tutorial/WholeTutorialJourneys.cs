/*
 * Plays the tutorial by following the guide's finger, and on the way ends the client, cuts the
 * line, refuses single requests or lets a monkey play. TakeSteps goes to a given step, and
 * FollowFingerUntil goes on until a condition holds. A failure is set in game.Line.Mishaps under
 * the request's path before the tap that sends it, and the errors it leaves are cleared before the
 * journey goes on. Whole runs end in DemandFreedomAndEverythingOnce, which compares the server's
 * record with the client's, so a lost or doubled reward shows. Journeys with several clients share
 * one Installation.
 */
using Yorunami.Server;
using Stage = Yorunami.Client.TutorialViewController.MType;

namespace Yorunami.Play.Tests;

/// <summary>The whole tutorial, from the first start until the player is free, also with interruptions and refusals.</summary>
public sealed class WholeTutorialJourneys
{
    // How many steps the tutorial has. A step is a tap where the finger points, or a scene.
    private const int Steps = 79;

    /// <summary>The steps after which the client ends.</summary>
    public static TheoryData<int> EndingSteps => Sample(36);

    /// <summary>The steps after which the line is cut.</summary>
    public static TheoryData<int> CuttingSteps => Sample(30, 60);
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, LongRun.IsOn ? 12 : 1)];

    private static TutorialViewController Guide => TutorialViewController.Inst;

    [Fact]
    public void TheFingerLeadsFromTheFirstStartToFreedom() => Journey.Play(game =>
    {
        game.SkipLogo();
        game.AcceptTerms();
        game.Register("ハルト");

        // When the tutorial grows, Steps has to grow with it. Otherwise no long run would interrupt the last steps.
        Assert.InRange(TakeSteps(game, int.MaxValue), Steps - 5, Steps);

        Assert.Equal(("0000_01_before", "0000_16_after"), (game.ScenesSeen[0], game.ScenesSeen[^1]));
        Assert.Contains("0000_03_battle", game.ScenesSeen);
        DemandFreedomAndEverythingOnce(game);
        // An ordinary stage must now start the story's battle manager and no longer the
        // tutorial's.
        game.GoToStandby("1-2");
        game.Tap("StartBattleBtn");
        game.WaitForControl("AutoBtn");
        Assert.IsType<StoryBattleManage>(BattleManage.GetInstance());
    });

    [Fact]
    public void TheGuideFeedsWhatGivesTheMostExperience() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.qiangHua));
        // Stops where the guide asks for the go, before the tap, while the chosen material is
        // still in the list. There has to be one material alone, and of the unit's own element.
        game.FollowFingerUntil(() => Guide.view?.word.Words == LanguageManager.Get("guideTrainGo"));
        var enhancement = game.Find<UnitComposeUI>()!;
        Assert.Equal(enhancement.data!.elementalType, Assert.Single(enhancement.materialDataList).elementalType);
    });

    [Theory]
    [MemberData(nameof(EndingSteps))]
    public void TheTutorialGoesOnAfterTheClientHasEnded(int afterStep)
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.New);
            TakeSteps(game, afterStep);
        });
        installation.Play(game =>
        {
            game.LogIn();
            Finish(game);
        });
    }

    [Theory]
    [MemberData(nameof(CuttingSteps))]
    public void TheTutorialGoesOnAfterTheLineWasCut(int afterStep) => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        TakeSteps(game, afterStep);

        game.Line.State = LineState.Cut;
        // Following the finger makes the client send requests, and one of these runs into the cut.
        // Only the first six characters of the message are looked for, so its rest may differ.
        game.FollowFingerUntil(() => game.CanTap("MessageBox/enterBtn") && game.Shows(LanguageManager.Get("wangluocuowu")[..6]));
        // The line has to work again before the box is put away, since the login that follows
        // needs it.
        game.Line.State = LineState.Working;
        game.Tap("MessageBox/enterBtn");
        game.Host.Errors.RemoveAll(entry => entry.Text.Contains("The line is cut") || entry.Text.Contains("connection"));

        game.LogIn();
        Finish(game);
    });

    [Fact]
    public void ABandThatIsBeingFormedOutlastsTheLine() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.makeTeam));
        foreach (var word in (string[])["guideTeamSecond", "guideTeamLeave"])
        {
            game.FollowFingerUntil(() => Guide.view?.word.Words == LanguageManager.Get(word));
            game.SleepWhileTheLineBreaks(60);
        }

        game.FollowFingerUntil(() => Guide.curStep != Stage.makeTeam);
        game.WaitUntil(() => UnitTeamManager.GetInstance().Draft.IsEmpty);
        Assert.Equal((3, 2), (game.Stored(TeamKind.Quest).Split(',').Length, game.StoredUnions().Count('|')));
    });

    [Fact]
    public void ABandThatCouldNotBeSavedIsFormedAnew() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.makeTeam));
        game.FollowFingerUntil(() => Guide.view?.word.Words == LanguageManager.Get("guideTeamLeave"));
        string[] saves = [ApiPaths.UNITY_TEAM_UPDATE, ApiPaths.SET_TUTOTIAL_STEP_VALUE];
        // Both saves that end the stage fail, the team's and the step's, and each asks its own
        // question. Hence two answers below.
        foreach (var path in saves) game.Line.Mishaps[path] = Mishap.DiskFull;

        // The next reply brings the player's record, and with it the stage that the server still awaits.
        game.Server.Change(DataManage.Player.playerId, player => player.Gold++);
        game.TapFinger();
        foreach (var _ in saves) game.Answer(ApiInfoCode.DiskFull);
        game.Host.Errors.Clear();

        // Training lies between the two stages, so reaching the discs means that the band was
        // accepted the second time and that the way went on from there.
        game.FollowFingerUntil(() => Guide.curLogic is TutorialDiscLogic);
        game.WaitUntil(() => UnitTeamManager.GetInstance().Draft.IsEmpty);
        Assert.Equal(3, game.Stored(TeamKind.Quest).Split(',').Length);
    });

    [Fact]
    public void AStageWhoseStepWasLostIsNotAskedForAgain()
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.makeTeam)));
        foreach (var stage in new[] { 4, 8, 16, 32, 64, 128 })
        {
            installation.Play(game =>
            {
                game.LogIn();
                Assert.Equal((Stage)stage, Guide.curStep);
                // Kept from before the stage, to be put back on the server afterwards. After stage
                // 4 the server thus stands at 4 again, yet the next client must start at 8.
                var before = Guide.curStepInt;
                game.FollowFingerUntil(() => Guide.curStep != (Stage)stage);
                // Gives the step time to arrive first. If it came after the change below, it would
                // undo that change.
                game.Wait(0.2);
                game.Server.Change(DataManage.Player.playerId, player => player.State<TutorialProgress>().Reach(before, 0));
            });
        }

        installation.Play(game =>
        {
            game.LogIn();
            Finish(game);
        });
    }

    // With an empty battery, the machine's clock begins again in 1970.
    [Fact]
    public void TheFirstDrawIsOpenThoughTheMachinesBatteryIsEmpty() => Journey.Play(game =>
    {
        // The server has to stand still while its store goes and its clock changes. Server and
        // client both start at the epoch, as a difference between them would be another case.
        game.Server.Kill();
        Directory.Delete(game.Server.Settings.StoreFolder, recursive: true);
        game.Server.Now = DateTimeOffset.UnixEpoch;
        game.Host.StartDate = game.Server.Now.UtcDateTime;
        game.Server.Start();
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.gacha));

        game.FollowFingerUntil(() => Guide.curStep != Stage.gacha);
    });

    [Fact]
    public void WhereNoGachaIsOpenForTheFirstDrawTheWayLeadsBackToTheTitle() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.gacha));
        game.FollowFingerUntil(() => Guide.view?.word.Words == LanguageManager.Get("guideGachaOpen"));
        // Puts the client's time at zero, where no gacha is open. The login at the end has to
        // bring the right time back, or the stage could not be passed.
        GlobalManager.GetInstance().SynchronousTime(0);
        game.FollowFingerUntil(() => game.CanTap("MessageBox/enterBtn"));
        game.Answer("tutorialStuck");
        game.LogIn();

        game.FollowFingerUntil(() => Guide.curStep != Stage.gacha);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFirstDrawThatIsRefusedIsStillFreeLater(bool isClosed) => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.gacha));
        game.FollowFingerUntil(() => Guide.view?.word.Words == LanguageManager.Get("guideGachaDraw"));
        // Two ways to fail: either the client finds the gacha closed by its own clock, or the
        // server refuses the draw. Only the second brings a message box of its own, which is put
        // away below.
        if (isClosed) GlobalManager.GetInstance().SynchronousTime(0);
        else game.Line.Mishaps[ApiPaths.GACHA_REQUEST_FOR_TUTORIAL] = Mishap.Refused;
        game.FollowFingerUntil(() => Guide.curStep != Stage.gacha);
        game.Host.Errors.Clear();
        if (!isClosed) game.Tap("MessageBox/enterBtn");
        game.Answer("tutorialStuck");
        game.LogIn();
        game.FollowFingerUntil(() => !TutorialViewController.isTutorial);
        game.WaitForHome();
        // Noted only now, after the tutorial. The draw below must leave the sum as it is and use
        // up the treat, so the free draw was kept through the refusal.
        var crystals = DataManage.Player.coin;

        game.Tap("GachaBtn");
        game.Tap("nomalGacha/Button");
        game.Tap("MessageBox/enterBtn");
        game.WaitFor<GachaResultsShowUI>(60);

        Assert.Equal((crystals, false), (DataManage.Player.coin, DataManage.Player.hasTreat));
    });

    [Theory]
    [InlineData(Stage.qiangHua, "guideTrainGo", ApiPaths.UNIT_COMPOSE_REQUEST, "guideGoHome")]
    [InlineData(Stage.disc, "guideDiscWear", ApiPaths.DISK_INSTALL, "guideDiscClose")]
    public void NobodyIsPraisedForWhatWasRefused(Stage stage, string asked, string path, string word) => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)stage));
        game.FollowFingerUntil(() => Guide.view?.word.Words == LanguageManager.Get(asked));
        // Set only once the guide asks for the tap that sends this request. After the refusal its
        // next word has to be the one that leads on, given as the last argument.
        game.Line.Mishaps[path] = Mishap.Refused;
        game.TapFinger();
        game.Tap("MessageBox/enterBtn");
        game.Host.Errors.Clear();

        game.WaitForFinger();
        Assert.Equal(LanguageManager.Get(word), Guide.view!.word.Words);
    });

    [Theory]
    [InlineData(Stage.makeTeam, "guideTeamLeave")]
    [InlineData(Stage.gacha, "guideGachaDraw")]
    public void AStageWhoseStepWasRefusedIsNotAskedForAgain(Stage stage, string lastWord) => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)stage));
        game.FollowFingerUntil(() => Guide.view?.word.Words == LanguageManager.Get(lastWord));
        game.Line.Mishaps[ApiPaths.SET_TUTOTIAL_STEP_VALUE] = Mishap.Refused;
        game.FollowFingerUntil(() => Guide.view!.IsAside);
        game.Tap("MessageBox/enterBtn");
        game.Host.Errors.Clear();

        // Later stages have greater values, so this demands a step forward and not just a change.
        Assert.True(Guide.curStep > stage);
    });

    [Fact]
    public void TheTitlesShortCutToTheBattlesLeadsIntoTheTutorialToo()
    {
        using var installation = new Installation();
        // This client only leaves an account at the team stage. The second one comes in by the
        // title's battle button instead of LogIn and must still land at home with the finger on
        // UnitBtn.
        installation.Play(game => game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.makeTeam)));

        installation.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            game.Tap("btnBattle");
            game.TapFingerOn("MyPagePanel/Content/UnitBtn");
            Assert.IsType<MyPage>(ViewController.GetInstance().Peek());
        });
    }

    [Theory]
    [InlineData(Mishap.None)]
    [InlineData(Mishap.Refused)]
    public void ThePlayerWhoLeftAfterTheLastStepComesBackToACompleteHome(Mishap mishap) => Journey.Play(game =>
    {
        // Set before the start, since the client sends the step as soon as it is in. Twice the
        // last stage's value lies past the stages, so no tap of the finger is left to do.
        game.Line.Mishaps[ApiPaths.SET_TUTOTIAL_STEP_VALUE] = mishap;
        game.StartAs(Prepared.New, draft => draft.BeginAt(2 * (int)Stage.gacha));
        if (mishap == Mishap.Refused) game.Tap("MessageBox/enterBtn");
        game.Host.Errors.Clear();
        game.WaitUntil(() => !TutorialViewController.isTutorial);
        game.WaitForHome();

        Assert.True(game.Find<MyPage>()!.miniChat.Owner.IsActive);
    });

    [Fact]
    public void ALostSecondBattleLeadsOnToTheMissions() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.battle2Tutorial));
        // Waits until the player has control, nothing is paused and a hero is in the field, as
        // there is nobody to fell before.
        game.FollowFingerUntil(() => TutorialBattleManage.Inst is { freeOp: true, pause: false, Queue.heroTroops.Count: > 0 });
        game.FellTheHeroes();
        game.Tap("quitBtn");
        game.Answer("fangqifuhuoqueren");

        // Nothing has been achieved yet, so there is no reward to speak of.
        game.FollowFingerUntil(() => game.Find<MissionDialogueControl>() != null);
        Assert.Null(Guide.view!.word.Words);
        game.FollowFingerUntil(() => Guide.curLogic is TutorialGachaLogic);
        Assert.DoesNotContain("0101_after_3", game.ScenesSeen);
    });

    [Fact]
    public void ASecondBattleThatCouldNotBeReportedIsFoughtAgain() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.battle2Tutorial));
        game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Refused;
        game.FollowFingerUntil(() => game.CanTap("MessageBox/enterBtn"));
        game.Tap("MessageBox/enterBtn");
        game.Host.Errors.Clear();
        game.Tap("myPageBtn");

        // The server did not accept the victory, so the finger must point at the way into battle
        // again. This time the report has to get through, though the entry in Mishaps is not taken
        // back here.
        game.TapFingerOn("MyPagePanel/Content/Left_Bottom/StoryBtn");
        game.FollowFingerUntil(() => Guide.curLogic is TutorialMissionLogic);
    });

    [Theory]
    [MemberData(nameof(Seeds))]
    public void AMonkeyCannotLeaveTheWay(int seed) => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        var monkey = new Monkey(game, seed);
        // The end of the tutorial breaks off whatever the monkey is doing by an exception, which
        // is the good end here. If 3000 seconds pass first, nothing is thrown and the assertion
        // fails.
        game.BreaksOffWhen = () => !TutorialViewController.isTutorial;

        Assert.Throws<OperationCanceledException>(() =>
        {
            while (monkey.SecondsPlayed < 3000)
            {
                // Plays in slices of 1.5 seconds, then taps the finger if it waits, so that the
                // way goes on between the random touches.
                monkey.Play(monkey.SecondsPlayed + 1.5);
                Assert.Null(game.Find<LogoManager>());
                if (game.IsFingerWaiting) game.TapFinger();
            }
        });

        // Has to go first, or the waiting below would be broken off as well.
        game.BreaksOffWhen = null;
        DemandFreedomAndEverythingOnce(game);
    });

    [Fact]
    public void AfterARefusalTheWayLeadsBackToTheTitle() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)Stage.battle2Tutorial));
        game.Line.Mishaps[ApiPaths.BATTLE_START_NPC] = Mishap.Refused;
        game.FollowFingerUntil(() => game.CanTap("MessageBox/enterBtn"));
        game.Tap("MessageBox/enterBtn");
        game.Host.Errors.Clear();

        game.Answer("tutorialStuck");
        game.LogIn();

        game.FollowFingerUntil(() => Guide.curStep == Stage.mission);
    });

    private static TheoryData<int> Sample(params int[] steps) => [.. LongRun.IsOn ? Enumerable.Range(1, Steps) : steps];

    // Takes so many steps, or fewer if the tutorial ends before. Returns how many were taken.
    private static int TakeSteps(Journey game, int steps)
    {
        var taps = 0;
        while (true)
        {
            // Taps and scenes count alike: 30 taps and 6 scenes make step 36. The condition is
            // asked again after the wait, since that also ends when the finger waits. With
            // int.MaxValue only the end of the tutorial stops the loop.
            game.FollowFingerUntil(() => IsThere() || game.IsFingerWaiting);
            if (IsThere()) return taps + game.ScenesSeen.Count;
            game.TapFinger();
            taps++;
        }

        bool IsThere() => taps + game.ScenesSeen.Count >= steps || !TutorialViewController.isTutorial;
    }

    private static void Finish(Journey game)
    {
        game.FollowFingerUntil(() => !TutorialViewController.isTutorial);
        DemandFreedomAndEverythingOnce(game);
    }

    private static void DemandFreedomAndEverythingOnce(Journey game)
    {
        game.WaitForHome();
        game.WaitForControl("StoryBtn");
        Assert.True(Guide is { curLogic: null, view: null });
        game.Server.Change(DataManage.Player.playerId, player =>
        {
            Merit[] doneOnce = [Merit.UnitTrained, Merit.QuestWon, Merit.UnitDrawn];
            // A total of 0 would be a lost deed, and 2 one that was done or counted twice after an
            // interruption.
            Assert.All(doneOnce, merit => Assert.Equal(1, Merits.Total(player, merit)));
            Assert.Equal(3, player.DefaultTeam(TeamKind.Quest)!.Members.Count());
            Assert.Single(player.Discs, disc => disc.UnitId is not null);
            Assert.Single(player.State<TakenMissions>().Achievements);
            Assert.Equal(2, player.State<MailBox>().Mails.Count(mail => mail.Kind == MailKind.System));
            Assert.Equal((player.Gold, player.Units.Count), (DataManage.Player.gold, DataManage.GetInstance().unitList.Count));
        });
    }
}
