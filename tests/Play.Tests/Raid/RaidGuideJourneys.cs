/*
 * Leads a guild member through the four raid guides and checks when each one starts, gives up or
 * is stored. ForgetRaidGuides makes the named guides due again, and FollowFingerUntil then taps
 * wherever the guide points until a condition holds. Two places tell how a guide stands:
 * Inst.curLogic is the one running on the client, or null, and IsDone reads the server's record.
 * Guides that belong to the raid wall look for their occasion as it opens, so tests go through
 * Reopen after changing something.
 */
using System.Globalization;
using Yorunami.Server;
using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Play.Tests;

/// <summary>The guides that explain the raid to a new member of a guild, each at its first occasion.</summary>
public sealed class RaidGuideJourneys
{
    [Fact]
    public void TheFourGuidesLeadFromTheBannerToTheRewards() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.ForgetRaidGuides(1, 2, 3, 4));
        game.FollowFingerUntil(() => IsDone(game, FriendlyType.raidEvent1));
        game.PressBack();
        game.WaitForHome();

        game.FindRaidBoss(RaidNights.Kankan);
        game.TapFinger();
        game.Answer("raidBoss18");
        game.FollowFingerUntil(() => IsDone(game, FriendlyType.raidEvent2));
        game.Tap("StartBattleBtn");
        game.WaitUntil(() => game.Find<StandbyUI>() == null);
        game.WaitForControls();
        // The next guide does not ask for a victory, so the fight is cut short by felling the
        // player's own heroes.
        game.FellTheHeroes();
        game.Tap("winPanel/ok");
        game.WaitForHome();
        game.OpenRaidWall();

        game.WaitFor<TutorialGuideView>(30);
        while (game.Find<TutorialGuideView>() != null)
        {
            // The view may close during this pause, so it is looked for again before the tap;
            // otherwise the tap could miss its button.
            game.Wait(1.2);
            if (game.Find<TutorialGuideView>() != null) game.Tap("TutorialGuide/ok");
        }

        game.WaitUntil(() => IsDone(game, FriendlyType.raidEvent3));
        Reopen(game);
        game.Wait(2);
        // The third guide is done and the fourth has no occasion yet, so opening the wall again
        // must start nothing.
        Assert.Null(Inst.curLogic);

        // The mate's strike provides the occasion for the fourth guide, but the wall has to be
        // opened anew to see it.
        game.Arrange(draft => draft.StrikeBoss(draft.RaidMates()[0], bossId: 1));
        Reopen(game);
        game.FollowFingerUntil(() => game.Find<AwardListView>() != null);
        game.Tap("ok");
        game.FollowFingerUntil(() => IsDone(game, FriendlyType.raidEvent4));
        game.Tap("btnx");

        string[] scenes =
            ["0101", "0102", "0103", "0201", "0202", "0203", "0301", "0302", "0401", "0402", "0403", "0404", "0405", "0406"];
        // The last four characters name the guide and its scene: "0203" is the third scene of
        // guide two. Comparing the whole list demands all 14 scenes in order, with none repeated.
        Assert.Equal(scenes, game.ScenesSeen.Where(label => label.StartsWith("tutorial_raid")).Select(label => label[^4..]));
    });

    // On a Sunday night, and just after a new raid week has begun, which it does on Mondays at four.
    [Theory]
    [InlineData("2029-03-04T22:15:00+09:00")]
    [InlineData("2031-12-29T04:20:00+09:00")]
    public void ANewMemberMeetsABossAndHearsTheGuildAnswerTheCall(string date) => Journey.Play(game =>
    {
        game.Server.Now = DateTimeOffset.Parse(date, CultureInfo.InvariantCulture);
        // The client's clock is set along with the server's before the start, so that both agree
        // on the day and the raid week.
        game.Host.StartDate = game.Server.Now.UtcDateTime;
        game.Server.OpenTown(Townspeople.Lively);
        game.StartAs(Prepared.PastTutorial, draft =>
        {
            draft.ReachRank(4);
            draft.ForgetRaidGuides(1);
        });
        game.OpenGuild(tab: 2);
        game.ApplyToGuild(RaidNights.OwnGuild);
        game.WaitForControl("guildExitBtn");
        game.PressBack();
        game.FollowFingerUntil(() => IsDone(game, FriendlyType.raidEvent1));
        game.PressBack();
        game.WaitForHome();

        game.FindRaidBoss(RaidNights.Kankan);
        game.Tap("win/btn1");
        game.Tap("win/x");
        game.Wait(1);
        game.Tap("myPageBtn");
        game.WaitForHome();
        game.OpenChat();
        game.Tap("btnSociety");
        var words = new TalkWords(Player: DataManage.Player.name);
        // The lines are filled with the player's name, as the chat will show them. Which mate
        // answers, and with which line, is left open.
        var answers = game.Server.Get<Talk>().Lines(TalkKind.Raid, "coming").Select(line => words.Fill(line.Text)).ToList();
        // A chat line counts if it contains one of the answers once its slashes are taken out, so
        // it may hold other text as well.
        game.WaitUntil(
            () => game.ChatLines.Exists(line => answers.Exists(line.Replace("/", "").Contains)), seconds: 900, "a mate's answer");
    });

    [Fact]
    public void OnTheMapTheFirstGuideOnlyTellsAndWaitsForHome() => Journey.Play(game =>
    {
        game.StartInGuild();
        game.WaitFor<RaidEventMypage>();
        // Takes away only the first guide's bit and leaves the others as they are. The controller
        // is then replaced, so that the guide gets its occasion with the game already running.
        Inst.curFriendLyStepInt &= ~(1 << (int)FriendlyType.raidEvent1);
        Inst.Dispose();
        GetInstance();
        game.Tap("StoryBtn");
        game.Answer("raidBoss19");
        game.WaitForMap();
        game.PressBack();
        // The scene may play earlier, but the finger has to wait until the map is left for home.
        game.WaitForFinger();
        Assert.Contains("tutorial_raid_0101", game.ScenesSeen);
    });

    [Fact]
    public void AGuideThatEndsOnANewDayIsStoredAsDone() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.ForgetRaidGuides(1));
        game.WaitForFinger();
        game.Server.Now += TimeSpan.FromDays(1);
        // The client must be told of the new day as well. The guide's last tap then falls on a
        // later date than its beginning, and its end must still be stored.
        GlobalManager.GetInstance().SynchronousTime(game.Server.Now.ToUnixTimeMilliseconds());
        game.TapFinger();
        game.WaitUntil(() => IsDone(game, FriendlyType.raidEvent1));
        game.PressBack();
        game.WaitForBox("jintiandedenglujianglikelingqu");
    });

    [Fact]
    public void TheLastGuideGivesUpWhenItsHostIsBusyOrARequestIsRefused() => Journey.Play(game =>
    {
        game.StartInGuild(draft =>
        {
            draft.ForgetRaidGuides(4);
            draft.LeaveRaidRewards(1);
        });
        game.WaitFor<RaidEventMypage>();
        // An unfinished request keeps the container busy, so the guide must not begin on this
        // opening of the wall. It is destroyed before the next one, which then succeeds.
        var pending = SceneConstant.UIContainer.Ask<RaidEventApi>(_ => { });
        game.OpenRaidWall();
        game.WaitForControl("head/close");
        Assert.Null(Inst.curLogic);
        pending.Destroy();

        Reopen(game);
        game.TapFinger();
        // Planted once the guide is under way, so that the refusal meets the collecting of the
        // reward and not the start.
        game.Line.Mishaps[ApiPaths.RaidEventGetAward] = Mishap.Refused;
        game.FollowFingerUntil(() => game.Find<MessageBox>() != null);
        game.Answer("903");
        game.Tap("head/close");
        game.WaitForHome();
        // A guide that gave up must not be stored as done.
        Assert.False(IsDone(game, FriendlyType.raidEvent4));
    });

    [Fact]
    public void NoGuideLeadsBackToAFoundBossThatWasClosedAsItsWindowOpened() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.ForgetRaidGuides(2));
        var window = game.FindRaidBoss(RaidNights.Gakon);
        // Closes the window at the very moment its inner part appears, when a guide might just be
        // starting. Reaching home shows that nothing pulls the player back.
        game.WaitUntil(() => window.infoWin.Owner.ActiveSelf);
        window.Close();
        game.Tap("myPageBtn");
        game.WaitForHome();
    });

    [Fact]
    public void BeingExpelledFromTheGuildEndsTheGuide() => Journey.Play(game =>
    {
        game.StartInGuild(draft => draft.ForgetRaidGuides(2));
        game.FindRaidBoss(RaidNights.Gakon);
        game.WaitForFinger();
        game.Arrange(Clubs.BeSentAway);
        // Nothing is tapped between the expulsion and this check, so the news alone has to end the
        // guide, and within two seconds.
        game.WaitUntil(() => Inst.curLogic is null, seconds: 2);

        game.Tap("win/x");
        game.Tap("myPageBtn");
        game.WaitForHome();
    });

    /// <summary>
    /// Goes by way of home, so that the wall is really closed before it opens and looks for a guide
    /// again.
    /// </summary>
    private static void Reopen(Journey game)
    {
        game.Tap("head/close");
        game.WaitForHome();
        game.OpenRaidWall();
    }

    /// <summary>
    /// Each guide owns one bit of GuideStep. A guide with the value 3 is tested with 1 &lt;&lt; 3 =
    /// 8: a step of 12 (8 + 4) counts as done, a step of 4 does not. The shift binds tighter than
    /// the &amp;, so it needs no brackets.
    /// </summary>
    private static bool IsDone(Journey game, FriendlyType guide) =>
        (game.Server.Read(game.Account.PlayerId, player => player.State<TutorialProgress>().GuideStep) & 1 << (int)guide) != 0;
}
