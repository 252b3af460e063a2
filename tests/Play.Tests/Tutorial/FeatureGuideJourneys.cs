/*
 * Plays the guides that open with a cleared quest, and checks that each comes once, in spite of
 * refusals, a new day or a restart. Most tests start just before the opening quest, clear it,
 * answer the news and follow the finger. They end with AssertItNeverComesAgain, which first looks
 * for the guide's bit on the server, then restarts the game and sends the trigger once more. The
 * controller is a single shared instance, whose curLogic is the running guide and whose view is
 * its mask and pages.
 */
using static Yorunami.Client.TutorialViewController;
using static Yorunami.Tour.GuideStops;

namespace Yorunami.Play.Tests;

/// <summary>The guides that introduce the special stages and the night stall when they open.</summary>
public sealed class FeatureGuideJourneys
{
    private const string StageButton = "MapWorldQuest/FesStageBtn", Stall = "MapWorldQuest/ScrollView/ItemContainer/BtnGaybar";

    [Fact]
    public void TheSpecialStagesIntroduceThemselvesOnce() => Journey.Play(game =>
    {
        OpenFeature(game, FriendlyType.specialFB);
        game.WaitForText("「あったか〜いをもう一度」をクリア！");
        GoToTheMap(game, "spkaifangle");
        game.WaitFor<SplashFlash>(30);
        // Times the opening from the sign: the lock must still be there after 3 seconds, and must
        // be gone when the button becomes free, between 7.55 and 7.8 seconds.
        var signAt = Clock.Time;
        game.Wait(3);
        Assert.True(TutorialView.Find(StageButton + "/btnMask/lock")!.Owner.IsActive);
        game.WaitUntil(() => Inst.view!.curBtn.Owner.IsActive);
        Assert.InRange(Clock.Time - signAt, 7.55, 7.8);
        Assert.False(TutorialView.Find(StageButton + "/btnMask/lock")!.Owner.IsActive);
        game.TapFingerOn(StageButton);
        game.WaitForFinger();

        // A tap above the television meets the mask. The plate that hangs below it belongs to it, and takes the tap.
        var television = TutorialView.Find("MapSpecialQuest/ScrollView/ItemContainer/MOUTAIN STAGE/Minddle")!;
        // Y grows upwards, so this point lies 30 above the upper edge of the television.
        game.TapAt(television.ScreenRect.Centre with { Y = television.ScreenRect.Max.Y + 30 });
        Assert.True(game.IsFingerWaiting);
        game.TapAt(television.Owner.Find("plate/note")!.Transform.ScreenRect.Centre);
        ReadThePages(game, "lessonWeekdays");
        Assert.Equal(["tutorial_FesStage_unlock", "tutorial_FesStage_DiscDungeon"], game.ScenesSeen.TakeLast(2));
        AssertItNeverComesAgain(game, FriendlyType.specialFB);
    });

    [Fact]
    public void TheNightStallIntroducesItselfOnce() => Journey.Play(game =>
    {
        OpenFeature(game, FriendlyType.gayBarOpen);
        GoToTheMap(game, "gaybarkaifangle2");
        game.TapFingerOn(Stall);
        game.WaitFor<StallGift>();
        game.Tap("MessageBox/enterBtn");
        ReadThePages(game, "lessonStall");
        Assert.Equal("stall_first", game.ScenesSeen[^1]);
        // Zero would mean that the gift was shown but never taken.
        Assert.NotEqual(0, DataManage.Player.gaybarReceiveTime);
        Assert.False(game.Find<MapWorldQuestScript>()!.zoomOutBtn.Owner.IsActive);
        AssertItNeverComesAgain(game, FriendlyType.gayBarOpen);
    });

    [Fact]
    public void AStallThatRefusesDoesNotKeepThePlayerUnderTheMask() => Journey.Play(game =>
    {
        OpenFeature(game, FriendlyType.gayBarOpen);
        GoToTheMap(game, "gaybarkaifangle2");
        game.WaitForFinger();
        // Set only once the finger is waiting, so that the refusal meets the request which the tap
        // sends.
        game.Line.Mishaps["/player/queryGaybar"] = Mishap.Refused;
        game.TapFinger();
        game.Tap("MessageBox/enterBtn");
        // An ordinary tap, without the finger. It can reach the stall only if the refusal has
        // taken the mask away.
        game.Tap(Stall);
        game.WaitFor<StallGift>();
        game.Tap("MessageBox/enterBtn");
        AssertItNeverComesAgain(game, FriendlyType.gayBarOpen);
    });

    [Fact]
    public void AGuideThatTheServerHasNotNotedDoesNotComeAgain() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => StandBefore(draft, BeforeTheStages));
        game.Line.Mishaps[ApiPaths.SET_TUTORIAL_FRIENDLY_STEP] = Mishap.Refused;
        Clear(game, "1-10");
        game.Answer("spkaifangle");
        game.Answer("903");
        game.FollowFingerUntil(() => game.Find<TutorialGuideView>() != null);
        // The refused request leaves no bit on the server. That is why the next line checks only
        // that the guide stays away: AssertItNeverComesAgain would demand the bit.
        Assert.Equal(0, DoneOnServer(game));
        AssertItStaysAway(game);
    });

    [Theory]
    [InlineData(FriendlyType.specialFB, "spkaifangle", "lessonWeekdays")]
    [InlineData(FriendlyType.gayBarOpen, "gaybarkaifangle2", "lessonStall")]
    public void ANewDayWaitsForTheEndOfAGuide(FriendlyType feature, string news, string lesson) => Journey.Play(game =>
    {
        OpenFeature(game, feature);
        game.Server.Now += TimeSpan.FromDays(1);
        // The client is told the new time as well, so that the day changes for it before the guide
        // has run.
        GlobalManager.GetInstance().SynchronousTime(game.Server.Now.ToUnixTimeMilliseconds());
        GoToTheMap(game, news);

        game.FollowFingerUntil(() => Inst.curLogic is null || game.CanTap("MessageBox/enterBtn"));
        // The stall's guide has a message of its own on the way, which must be answered before its
        // pages come.
        if (feature == FriendlyType.gayBarOpen) game.Tap("MessageBox/enterBtn");
        ReadThePages(game, lesson);

        // ReadThePages has just found no message waiting, so the news of the day may come only
        // after the pages are closed.
        game.Answer("jintiandedenglujianglikelingqu");
        game.StartAsReturningPlayer();
    });

    // The game ends right after the last blow, or in the middle of the result.
    [Theory]
    [InlineData(FriendlyType.specialFB, false)]
    [InlineData(FriendlyType.specialFB, true)]
    [InlineData(FriendlyType.gayBarOpen, false)]
    public void MissedNewsOfAFeatureComesAtHome(FriendlyType feature, bool hasSeenResult) => Journey.Play(game =>
    {
        var isStall = feature == FriendlyType.gayBarOpen;
        game.StartAs(Prepared.PastTutorial, draft => StandBefore(draft, isStall ? BeforeTheStall : BeforeTheStages));
        game.GoToStandby(isStall ? "4-10" : "1-10");
        game.Tap("StartBattleBtn");
        // Two moments to break off: at the result sheet, or earlier, when the victory is due but
        // not yet shown.
        if (hasSeenResult) game.RoutUntil<ResultSheet>();
        else game.RoutUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true });
        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        game.Answer(isStall ? "gaybarkaifangle2" : "spkaifangle");
        // The scene after the victory must still be played, although the game ended before it
        // could come.
        Assert.Contains(isStall ? "110410_win" : "110110_win", game.ScenesSeen);
        Assert.Equal(isStall ? 5 : 2, MyPageManager.GetInstance().OpenAreanId);
        game.TapFingerOn("MyPagePanel/Content/Left_Bottom/StoryBtn");
        game.TapFingerOn(isStall ? Stall : StageButton);
        AssertItNeverComesAgain(game, feature);
    });

    /// <param name="seconds">How long after the news was put away the restart comes.</param>
    [Theory]
    [InlineData(FriendlyType.specialFB, 0)]
    [InlineData(FriendlyType.specialFB, 12)]
    [InlineData(FriendlyType.specialFB, 16)]
    [InlineData(FriendlyType.specialFB, 20)]
    [InlineData(FriendlyType.gayBarOpen, 0)]
    [InlineData(FriendlyType.gayBarOpen, 12)]
    public void ARestartInTheMiddleLeavesTheFeatureOpen(FriendlyType feature, double seconds) => Journey.Play(game =>
    {
        OpenFeature(game, feature);
        game.Tap("MessageBox/enterBtn");
        var until = Clock.Time + seconds;
        game.WaitForFinger();
        // Follows the guide up to the chosen moment, so that the restart meets it at different
        // steps.
        game.FollowFingerUntil(() => Clock.Time >= until);
        // If the guide were already over, the case would no longer test a restart in its middle.
        Assert.NotNull(Inst.curLogic);
        AssertItNeverComesAgain(game, feature);

        game.OpenMap();
        // Clearing 1-10 opens the special stages only, so the stall must still be locked there.
        // After 4-10 its lock is gone, and the special stages can be entered in both cases.
        Assert.Equal(feature == FriendlyType.specialFB, game.Find<GayBarScript>()!.gaybarLock.Owner.IsActive);
        game.Tap("FesStageBtn");
        game.WaitFor<MapSpecialQuest>();
    });

    [Fact]
    public void OnlyTheNamedQuestOpensAFeature() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        (string? Condition, int? Opens)[] cases =
        [
            ("0-110503", 110503), ("0-110502", 110502), ("0-110504", null), ("2-110503", null),
            ("1-120204", 120204), ("1-120301", null), ("0", null), ("", null), (null, null),
        ];
        // The part before the dash counts as well as the id: 110503 opens something after "0-" but
        // not after "2-". A text without an id, an empty one and null must give null and not fail.
        Assert.All(cases, each => Assert.Equal(each.Opens, OpeningQuest.Cleared(each.Condition)?.id));
    });

    [Fact]
    public void AGuideThatIsDueWaitsForItsScreenAndForTheRunningGuide() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => StandBefore(draft, BeforeTheStages));
        Quiet armed = new(savesAtEnd: false), direct = new(savesAtEnd: true);
        Register();
        // The screen appears before the guide is due, and the next event has the wrong argument,
        // so neither may arm it.
        Dispatch(GlobalEventType.OnViewShow, "home");
        Dispatch(GlobalEventType.OnRankUp, "too low");
        Assert.False(Inst.isExFriendlyTutorial(FriendlyType.guild));

        // This guide names no event for its screen, so it starts as soon as it is triggered. The
        // other becomes due while it runs, and must wait even though its screen appears.
        Dispatch(GlobalEventType.OnMonoDestroy, "banner");
        Dispatch(GlobalEventType.OnRankUp, "enough");
        Dispatch(GlobalEventType.OnViewShow, "home");
        Assert.Equal((direct, true, 0), (Inst.curLogic, Inst.isExFriendlyTutorial(FriendlyType.guild), DoneOnServer(game)));
        direct.End();
        // The bit is stored at the end of this guide, since it was made with savesAtEnd. Before
        // that the server had 0.
        Assert.Equal(1 << (int)FriendlyType.raidEvent1, DoneOnServer(game));

        Register();
        // The finished guide must not start from its trigger again, and the map is not the screen
        // that the other waits for.
        Dispatch(GlobalEventType.OnMonoDestroy, "banner");
        Dispatch(GlobalEventType.OnViewShow, "map");
        Assert.Null(Inst.curLogic);
        // The trigger "enough" is not sent a second time: being due must outlast both the other
        // guide and the second registration.
        Dispatch(GlobalEventType.OnViewShow, "home");
        Assert.Equal((armed, true), (Inst.curLogic, Inst.isExFriendlyTutorial(FriendlyType.guild)));
        Assert.Equal(1 << (int)FriendlyType.raidEvent1, DoneOnServer(game));

        static void Dispatch(GlobalEventType type, string argument) => GlobalEvent.inst.Dispatch(type, argument);

        void Register()
        {
            Inst.AddFriendlyTutorial(new TriggerItem
            {
                type = FriendlyType.guild, createLogic = () => armed,
                triggerEventType = GlobalEventType.OnRankUp, triggerHandel = (_, sent) => sent is ["enough"],
                showEventType = GlobalEventType.OnViewShow, showHandel = (_, sent) => sent is ["home"],
            });
            Inst.AddFriendlyTutorial(new TriggerItem
            {
                type = FriendlyType.raidEvent1, createLogic = () => direct,
                triggerEventTypeArr = [GlobalEventType.OnMonoDestroy], triggerHandelArr = [(_, sent) => sent is ["banner"]],
            });
        }
    });

    /// <summary>
    /// Leaves the news of the feature unanswered, so the caller decides what happens before it is
    /// put away.
    /// </summary>
    private static void OpenFeature(Journey game, FriendlyType feature)
    {
        var isStall = feature == FriendlyType.gayBarOpen;
        game.StartAs(Prepared.PastTutorial, draft => StandBefore(draft, isStall ? BeforeTheStall : BeforeTheStages));
        Clear(game, isStall ? "4-10" : "1-10");
    }

    private static void ReadThePages(Journey game, string titleKey)
    {
        game.WaitForText(LanguageManager.Get(titleKey));
        // The guide itself must be over before its pages are read, and no message may be waiting
        // behind them.
        Assert.True(Inst.curLogic is null && MessageBoxManage.IsIdle);
        game.Wait(1.2);
        game.Tap("TutorialGuide/ok");
        game.WaitUntil(() => Inst.view is null);
    }

    private static void AssertItNeverComesAgain(Journey game, FriendlyType feature)
    {
        // The shift binds before the &, so this tests the one bit whose position is the feature's
        // number: 3 would test 8.
        Assert.NotEqual(0, DoneOnServer(game) & 1 << (int)feature);
        AssertItStaysAway(game);
    }

    private static void AssertItStaysAway(Journey game)
    {
        GameInitialization.Restart();
        game.Wait(1);

        // Makes the guides' controller before the login, as at every start.
        _ = Inst;
        game.StartAsReturningPlayer();
        // Gives the trigger another chance by hand, with a cleared quest chosen. Five seconds then
        // leave time for a guide that wrongly starts.
        MyPageManager.GetInstance().Chosen = BattleSetUp.ChoiceOf(110101);
        GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear);
        game.Wait(5);
        Assert.Equal((null, null), (Inst.curLogic, Inst.view));
    }

    // The guides that the server has stored as done, as one bit each.
    private static int DoneOnServer(Journey game)
    {
        // The request that stores the bit may still be on its way when a guide has just ended.
        game.Wait(0.2);
        return game.Server.Read(game.Account.PlayerId, player => player.State<Server.TutorialProgress>().GuideStep);
    }

    // A guide that does nothing by itself.
    private sealed class Quiet(bool savesAtEnd) : TutorialLogicAdapter
    {
        /// <summary>
        /// Decides whether ending the guide stores its bit, which lets the test tell the two kinds
        /// apart.
        /// </summary>
        public override bool IsOnEndSave() => savesAtEnd;
    }
}
