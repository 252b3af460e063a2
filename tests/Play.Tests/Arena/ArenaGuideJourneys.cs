/*
 * Checks when the arena's guide starts, where it leads and how it ends. Two things decide: the
 * rise to rank 6, which the tests bring about by clearing stage 1-1 or write straight into the
 * player's data, and the hour, since the arena is closed from 13:00 to 14:00 UTC on the Sunday
 * used here. Tests that move the server's clock in a running game also hand the new time to
 * GlobalManager, so that both sides agree on whether the arena is open.
 */
using Yorunami.Tour;
using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Play.Tests;

/// <summary>The guide that shows a player the arena once their rank has opened it.</summary>
public sealed class ArenaGuideJourneys
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheGuideLeadsToTheTeamsButtonAndEndsWithItsPages(bool tapsTheButton) => Journey.Play(game =>
    {
        game.StartAt("guide-arena-team");
        if (tapsTheButton) game.TapFingerOn("ArenaStandbyUI/BtnCont/EditBtn");
        else MissTheButtonTwice();
        game.WaitForText(LanguageManager.Get("lessonArena"));
        game.Wait(2);

        // Only a tap on the button opens the team screen, but the pages must come and the guide
        // count as completed either way.
        Assert.Equal(tapsTheButton, game.Find<ArenaTeamUI>() != null);
        Assert.Equal(["tutorial_BattleMode", "tutorial_HighSpeedBattle"], game.ScenesSeen.TakeLast(2));
        Assert.True(Inst.IsCompleteTutorial(FriendlyType.arena));
        game.Tap("TutorialGuide/ok");
        game.WaitForControl(tapsTheButton ? "ArenaTeamUI/CloseBtn" : "StartBtn");

        // The first miss makes the finger come back, which has to be waited for; the second lets
        // the guide go on to its pages without the button.
        void MissTheButtonTwice()
        {
            game.TapAt(new Vector2(200, 300));
            game.Wait(2);
            game.WaitForFinger();
            game.TapAt(new Vector2(200, 300));
        }
    });

    [Fact]
    public void TheGuideEndsWhenTheArenaClosesAndBeginsAnewWhenItOpens() => Journey.Play(game =>
    {
        // 12:50 UTC, ten minutes before the arena closes. The first turn leads to 13:10, when it
        // is closed, and the second to 14:10, when it is open again.
        game.StartAt("guide-arena", stop => stop.Before(early => early.Server.Now = new(2026, 4, 5, 12, 50, 0, TimeSpan.Zero)));
        TurnTo(20);
        game.TapFinger(2);
        game.Tap("MessageBox/enterBtn");
        game.Wait(3);
        // No guide may be left running, or it would point at an arena that can't be entered.
        Assert.Null(Inst.curLogic);

        TurnTo(60);
        game.PressBack();
        game.Answer("jjckaifangle");

        // Adds the minutes to the present time and does not set a time of day, so the calls build
        // on each other.
        void TurnTo(int minutesOn)
        {
            game.Server.Now += TimeSpan.FromMinutes(minutesOn);
            GlobalManager.GetInstance().SynchronousTime(game.Server.Now.ToUnixTimeMilliseconds());
        }
    });

    // The game never saw the rank rise, because the answer to the victory was lost. It is also the hour in which the arena is
    // closed.
    [Fact]
    public void APlayerWhoHasTheRankButNotTheGuideGetsItOnceTheArenaOpens() => Journey.Play(game =>
    {
        // Ten minutes into the closed hour. Both clocks are set before the start, so that the game
        // never sees the arena open.
        game.Server.Now = new(2026, 4, 5, 13, 10, 0, TimeSpan.Zero);
        game.Host.StartDate = game.Server.Now.UtcDateTime;
        game.StartAs(Prepared.PastTutorial, draft =>
        {
            // The rank is raised in the stored data before the game starts, so the game gets no
            // rise to react to and must notice the open arena in another way.
            ArenaStops.StandBelowTheArena(draft);
            draft.ReachRank(6);
        });
        game.Wait(2);
        Assert.Null(Inst.curLogic);

        game.Server.Now += TimeSpan.FromHours(1);
        GlobalManager.GetInstance().SynchronousTime(game.Server.Now.ToUnixTimeMilliseconds());
        // Leaving the home screen and coming back gives the game a new occasion to start the
        // guide.
        game.OpenMap();
        game.PressBack();
        game.Answer("jjckaifangle");
    });

    // The player leaves the game on the result that brought the rank, and comes back the next day.
    [Fact]
    public void TheDaysNoticesComeBeforeTheGuide() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, ArenaStops.StandBelowTheArena);
        GuideStops.Clear(game, "1-1");
        // The day changes before the restart, so that the next start is the first of a new day and
        // brings its notices.
        game.Server.Now += TimeSpan.FromDays(1);
        GameInitialization.Restart();

        game.StartAsReturningPlayer();
        // The guide's message must still be waiting once the start has dealt with the notices.
        game.Answer("jjckaifangle");
        game.TapFingerOn("MyPagePanel/Content/Left_Bottom/BattleBtn");
    });

    // The home screen refreshes its locks at each answer and push. That must not take this one away early.
    [Fact]
    public void TheLockStaysInSightUntilItHasOpened() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, ArenaStops.StandBelowTheArena);
        GuideStops.Clear(game, "1-1");
        game.Tap("Panel_1/myPageBtn");
        game.WaitFor<SplashFlash>(30);
        // The lock can be judged only once the flash that covers the change of screens has gone.
        game.WaitUntil(() => game.Find<SplashFlash>() == null);
        var padlock = TutorialView.Find("MyPagePanel/Content/Left_Bottom/BattleBtn/btnMask/lock")!.Owner;
        // Four updates a second apart, all before the guide's message is answered; until then the
        // lock has to stay.
        for (var update = 0; update < 4; update++)
        {
            EngineEventManager.Post(EngineEventType.MYPAGE_PLAYERMSG_UPDATE);
            game.Wait(1);
            Assert.True(padlock.IsActive);
        }

        game.Answer("jjckaifangle");
    });

    [Fact]
    public void AfterAnErrorOnTheWayHomeTheGuideComesWithTheNextStart() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, ArenaStops.StandBelowTheArena);
        GuideStops.Clear(game, "1-1");
        game.Tap("Panel_1/myPageBtn");
        // Broken after the tap, so that the error falls on the way home, between the rise in rank
        // and the guide.
        game.Line.Break();
        game.WaitFor<MyPage>();
        game.Answer("wangluocuowu");
        game.ExpectErrors("The line broke.");
        game.StartAsReturningPlayer();
        game.Answer("jjckaifangle");
    });

    [Fact]
    public void OnlyARiseToOrPastTheOpeningRankStartsTheGuide() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var trigger = TutorialArenaLogic.CreateTrgger();
        // Each entry is the former and the new rank. The guide opens at 6: 5 to 6 reaches it and 3
        // to 9 passes it. A former rank of 0 does not count as a rise, 6 to 7 starts too high and
        // 4 to 5 ends too low. A missing new rank or ranks given as text must be turned down
        // without an exception.
        object?[][] rises = [[5, 6], [3, 9], [0, 9], [6, 7], [4, 5], [5], ["5", "6"]];

        Assert.Equal(
            [true, true, false, false, false, false, false],
            rises.Select(ranks => trigger.IsTriggeredBy(GlobalEventType.OnRankUp, ranks)));
    });
}
