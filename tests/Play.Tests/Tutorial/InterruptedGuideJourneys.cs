/*
 * Brings a guide to the point where it is due, disturbs it at a chosen moment and then checks that
 * the player can go on and that the guide returns or finishes later. The drafts make a raid guide
 * due again with ForgetRaidGuides, and IsCompleteTutorial tells whether it has been gone through.
 * The moments are counted in seconds of the game's clock, because the outcome depends on whether a
 * window is still opening, already open or closing.
 */
using Yorunami.Server;
using Yorunami.Tour;
using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Play.Tests;

/// <summary>
/// Guides that are interrupted because their screen closes, or because the player does something else first. They let the player
/// go, and come again.
/// </summary>
public sealed class InterruptedGuideJourneys
{
    [Theory]
    [InlineData("GachaBtn")]
    [InlineData("FriendBtn")]
    [InlineData("guildBtn")]
    [InlineData("PresentBtn")]
    [InlineData("StoryBtn")]
    [InlineData("BattleBtn")]
    public void JoiningAGuildWhileAScreenOpensBringsTheRaidsGuideOnceAndAtHome(string button)
    {
        // Each delay gets a journey of its own, since a guide that was gone through would not come
        // a second time. The delays let the news arrive right at the tap, during the opening and
        // near its end.
        foreach (var secondsBefore in (double[])[0, 0.3, 0.9]) Journey.Play(game => BeTakenIn(game, button, secondsBefore));
    }

    [Fact]
    public void JoiningAGuildDoesNotInterruptTheReadingOfPages() => Journey.Play(game =>
    {
        StartAsApplicant(game);
        game.OpenMap();
        // The pages are forced open over the map before the guild takes the player in, so the raid
        // guide becomes due while they are being read.
        Inst.DoGuide(GuidePageType.gaybar, fonce: true);
        game.WaitForControl("TutorialGuide/ok");
        game.Arrange(Clubs.BeTakenIn);
        // Time for the news to arrive. The pages must still be in front afterwards, or the tap on
        // ok would not reach them.
        game.Wait(3);
        game.Tap("TutorialGuide/ok");
        game.WaitUntil(() => Inst.view is null);
        // The raid guide waits for home, so the map has to be left before the finger can lead
        // through it.
        game.PressBack();
        game.FollowFingerUntil(() => Inst.IsCompleteTutorial(FriendlyType.raidEvent1));
    });

    [Fact]
    public void TheFoundBossCanBeFoughtWhileItsWindowStillOpens() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.ForgetRaidGuides(2));
        var window = game.FindRaidBoss(RaidNights.Gakon);
        game.WaitUntil(() => window.infoWin.Owner.ActiveSelf);
        // Shortly after infoWin becomes active, so that the tap falls into the opening, before the
        // guide has taken hold.
        game.Wait(0.1);
        game.TapAtOnce("win/btn2");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        // The fight went ahead without the guide, which must therefore not count as done and can
        // come at another boss.
        Assert.False(Inst.IsCompleteTutorial(FriendlyType.raidEvent2));
    });

    [Fact]
    public void HelpCanBeCalledWhileTheWindowStillOpens() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.ForgetRaidGuides(2));
        var window = game.FindRaidBoss(RaidNights.Gakon);
        game.WaitUntil(() => window.infoWin.Owner.ActiveSelf);
        game.Wait(0.1);
        game.TapAtOnce("win/btn1");
        game.Answer("raidBoss18");
        Assert.True(window.helpOn.ActiveSelf);
        // Help has been called, and the guide still arrives: its finger now points at btn2, the
        // button that starts the fight.
        game.TapFingerOn("BattleResultWin/RaidBattleTrigger(Clone)/content/win/btn2");
    });

    /// <param name="seconds">How long after its opening the wall closes.</param>
    [Theory]
    [InlineData(3, 0.5)]
    [InlineData(3, 2.5)]
    [InlineData(3, 3.5)]
    [InlineData(4, 2.5)]
    [InlineData(4, 6)]
    public void AWallThatClosesTakesItsGuideAlong(int guide, double seconds) => Journey.Play(game =>
    {
        game.StartInGuild(draft =>
        {
            draft.ForgetRaidGuides(guide);
            draft.LeaveRaidRewards(1);
        });
        var wall = game.OpenRaidWall();
        // Counted from the moment when OpenRaidWall returns. Until then the finger is followed, so
        // a longer time closes the wall at a later point of the guide.
        var end = Clock.Time + seconds;
        game.FollowFingerUntil(() => Clock.Time >= end);
        wall.Close();
        game.WaitForHome();
        game.OpenRaidWall();
        // Either view will do, because the first visit may have got as far as the pages before the
        // wall closed. What matters is that the finger leads on at the second visit.
        game.FollowFingerUntil(() => game.Find<TutorialGuideView>() != null || game.Find<AwardListView>() != null);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMapThatClosesTakesTheNewsHome(bool isGameClosedMeanwhile) => Journey.Play(game =>
    {
        game.StartAt("guide-special-unlock");
        game.Find<MapWorldQuestScript>()!.Close();
        if (isGameClosedMeanwhile)
        {
            // The restart comes half a second after the map begins to close, before the news has
            // been answered. It must then still be due after the login.
            game.Wait(0.5);
            GameInitialization.Restart();
            game.LogIn();
            Assert.True(Inst.isExFriendlyTutorial(FriendlyType.specialFB));
            game.WaitForHome();
        }

        game.Answer("spkaifangle");
        game.TapFingerOn("MyPagePanel/Content/Left_Bottom/StoryBtn");
        // The flash has to be seen first. Waiting only for its absence would succeed at once,
        // before it had begun.
        game.WaitFor<SplashFlash>();
        game.WaitUntil(() => game.Find<SplashFlash>() == null);
        var padlock = TutorialView.Find("MapWorldQuest/FesStageBtn/btnMask/lock")!.Owner;
        // The padlock must still be visible and its animation running when the flash is over.
        Assert.True(padlock.Get<Image>() is { IsRunning: true, Alpha: > 0.9f });
        game.TapFingerOn("MapWorldQuest/FesStageBtn");
    });

    private static void BeTakenIn(Journey game, string button, double secondsBefore)
    {
        StartAsApplicant(game);
        game.Tap(button);
        game.Wait(secondsBefore);
        game.Arrange(Clubs.BeTakenIn);
        game.Wait(3);
        // The button may have opened a screen, and the guide starts only at home, so the player is
        // led back there first.
        Ways.SearchForHome(game);
        game.FollowFingerUntil(() => Inst.IsCompleteTutorial(FriendlyType.raidEvent1));
        // Single fails both when the scene was not shown and when it was shown twice.
        Assert.Single(game.ScenesSeen, "tutorial_raid_0101");
    }

    private static void StartAsApplicant(Journey game)
    {
        game.Server.OpenTown();
        game.StartAs(Prepared.PastTutorial, draft =>
        {
            // The application must exist before the game starts, because BeTakenIn later has the
            // guild accept it. Forgetting guide 1 makes raidEvent1 due.
            draft.ReachRank(4);
            draft.ForgetRaidGuides(1);
            Clubs.ApplyTo(draft, "猫の集会");
        });
    }
}
