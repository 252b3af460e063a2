/*
 * Restarts the game at awkward moments and checks that one clean new start follows. A test brings
 * the game to the moment, restarts it, and then plays the start through to home as a new or
 * returning player. RestartToACleanLogo restarts and also checks that nothing of the ended game
 * lies over the logo. FramesUntilHomeAgain measures a scene change, so that a test can hit its
 * last frames as well as its first.
 */
namespace Yorunami.Play.Tests;

/// <summary>A soft restart can come in any frame: from a timer, a push, or a window that was put away.</summary>
public sealed class RestartTests
{
    [Fact]
    public void ARestartBeforeTheLogoLeadsToOneStart() => Journey.Play(game =>
    {
        // Answers that take 0.2 seconds keep the first start waiting when the restart comes 0.1
        // seconds after it appeared. The two seconds without delay then give a leftover of that
        // start time to show itself as a second GameInitializationLogic.
        game.Line.Delay = 0.2;
        game.WaitFor<GameInitialization>();
        game.Wait(0.1);
        GameInitialization.Restart();
        game.Line.Delay = 0;
        game.Wait(2);

        Assert.Single(game.All<GameInitializationLogic>());
        game.StartAsNewPlayer();
    });

    [Fact]
    public void RestartsAllThroughTheFirstDownloadStillEndAtHome() => Journey.Play(game =>
    {
        // The steps grow with the distance, since early frames differ more than late ones: 0, 1,
        // 2, 3, 5, 7, 10, 14, 19, 26, 35 and 47 frames, which makes twelve restarts.
        for (var frames = 0; frames < 60; frames += 1 + frames / 3)
        {
            game.SkipLogo();
            game.AcceptTerms();
            game.Host.StepFrames(frames);
            RestartToACleanLogo(game);
        }
        game.StartAsNewPlayer();
    });

    [Fact]
    public void ARestartEndsABattleBeforeItsDataGoes() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        GameInitialization.Restart();

        // No frame passes between the restart and this check, so the battle must be gone by the
        // time Restart returns.
        Assert.Null(game.Find<BattleManage>());
        game.StartAsReturningPlayer();
    });

    [Fact]
    public void ARestartInAnyFrameOfASceneChangeLeavesNothingOverTheLogo() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // Measured once beforehand, because the last frames can only be counted back from the
        // length. With a length of 50 the restarts come after 0 to 4 and after 44 to 50 frames.
        var length = FramesUntilHomeAgain(game);

        // The first frames of the change, and the last ones.
        foreach (var frames in Enumerable.Range(0, 5).Concat(Enumerable.Range(length - 6, 7)))
        {
            SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
            game.Host.StepFrames(frames);
            RestartToACleanLogo(game);
            game.StartAsReturningPlayer();
        }
    });

    [Fact]
    public void ARestartTakesMovingViewsBoxesAndTooltipsAlong() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // Counts answers of the boxes. A restart takes a box away without answering it, so neither
        // the confirming nor the cancelling callback may run.
        var callbacks = 0;
        Action[] moments =
        [
            () => SimpleMessageBox.Say("一", () => callbacks++),
            () => SimpleMessageBox.Say("二")!.Close(),
            () => MessageBoxManage.ShowTwoButtonPopup("三", () => callbacks++, cancel: () => callbacks++),
            () => MessageBoxData.NetworkError(() => callbacks++).Show(),
            () => new TipsData { data = "四", isHideHitPanel = true }.Show(),
            () => SceneConstant.waitPanle.Show(),
            () => Sheet.Make(hidesParent: true).Open(),
        ];
        foreach (var moment in moments)
        {
            moment();
            // Seven frames in, a view can still be moving in, or out in the case of the box that
            // was closed at once.
            game.Host.StepFrames(7);
            RestartToACleanLogo(game);
            game.StartAsReturningPlayer();
        }
        Assert.Equal(0, callbacks);
    });

    [Fact]
    public void ARestartEndsABattleAndTheNextLossOfTheLineIsStillTold() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.GoToStandby("1-1");
        game.Tap("StartBattleBtn");
        game.WaitFor<BattleMain>();
        game.Wait(8);
        RestartToACleanLogo(game);
        game.StartAsReturningPlayer();
        game.WaitForText("中断されました");
        game.Tap("MessageBox/enterBtn");

        // The line is cut only after the message about the interrupted battle is closed, so the
        // box that follows can only come from the new loss.
        game.Line.State = LineState.Cut;
        game.WaitForBox("wangluocuowu");
        game.ExpectErrors("The line is cut");
    });

    [Fact]
    public void ABuildUnderReviewStillFindsItsAccountAfterARestart() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        ServiceConfigUtil.SetEnvAppCheck();

        // This goes through resetApp instead of calling Restart directly. The account is checked
        // before any frame passes, and then by a real login.
        MessageManager.resetApp();

        Assert.False(Cookies.GetInstance().IsNewUser());
        game.StartAsReturningPlayer();
    });

    [Fact]
    public void RestartsLeaveNoObjectAndNoFileBehind() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var counts = new List<(int Components, int Bundles)>();
        for (var round = 0; round < 4; round++)
        {
            // The first restart is cut off while it reads the start-up tables, and the second while it reads the others.
            GameInitialization.Restart();
            game.Host.StepFrames(4);
            GameInitialization.Restart();
            game.SkipLogo();
            game.WaitFor<ChangeSceneLoading>();
            game.Wait(0.3);
            GameInitialization.Restart();
            game.StartAsReturningPlayer();
            SceneConstant.UIContainer.Add<GetSpecialMapDungeonAPI>().GetSpecialMapDungeons();
            game.Wait(6);
            counts.Add((Scenes.Roots.Sum(root => root.GetAllInTree<Component>(includeInactive: true).Count()), Bundle.OpenCount));
        }
        // The first round is left out of the comparison, so things that are made once and then
        // kept don't count as left behind. From the second round on, the components, inactive ones
        // included, and the open bundles must stay level.
        Assert.Equal(counts[1], counts[^1]);
    });

    private static void RestartToACleanLogo(Journey game)
    {
        GameInitialization.Restart();
        game.Host.StepFrames(5);
        Assert.Null(game.Find<ChangeSceneLoading>());
        // The logo has to be tappable soon, not merely present: something invisible lying over it
        // would block the tap.
        game.WaitUntil(() => game.CanTap("btnLogo"), seconds: 2.5);
        Assert.Null(ViewController.GetInstance().Peek());
        Assert.DoesNotContain(game.All<Component>(), part => part is GameView or Tips or ChangeSceneLoading or WaitPanle);
    }

    private static int FramesUntilHomeAgain(Journey game)
    {
        var home = game.Find<MyPage>();
        var began = Clock.FrameCount;
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
        // The scene loaded is the one already showing, so finding a MyPage proves nothing by
        // itself. The change is over when the old page is gone and another is found.
        game.WaitUntil(() => home == null && game.Find<MyPage>() != null);
        var length = (int)(Clock.FrameCount - began);
        // The length is taken before this wait, so the settling isn't counted, but the caller
        // still gets a home that is ready for the next change.
        game.WaitForHome();
        return length;
    }
}
