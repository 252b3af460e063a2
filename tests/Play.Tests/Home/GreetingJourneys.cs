/*
 * Follows the greetings at login, which are the notices, the bonus cards and single messages,
 * through runs that end early, broken lines and a change of day. Accounts are prepared on the
 * server, mostly with `Yesterday`, which leaves cards due at the next login. `StopsAtNotices` is
 * set where a test wants to meet the greetings itself during a login. `PutAwayCards` closes the
 * cards and returns them in the order shown, so that the tests can compare kind, order and
 * progress.
 */
using Yorunami.Server;
using Yorunami.Tour;

namespace Yorunami.Play.Tests;

/// <summary>The notices and bonus cards that greet a player each day, also after a start or a line that was cut off.</summary>
public sealed class GreetingJourneys
{
    [Fact]
    public void AGreetingThatWasCutOffGoesOnAtTheNextStart()
    {
        using var installation = new Installation();
        var account = installation.Server.Prepare(Prepared.PastTutorial, Yesterday);
        installation.Play(game =>
        {
            game.Install(account);
            game.LogIn();
            // The run ends with the notices still open, so they count as unread and must come
            // again.
            game.WaitFor<CommonWebView>();
        });
        installation.Play(game =>
        {
            ComeHome(game);
            game.Tap("CommonWebView/btnClose");
            // The notices are closed in this run, but it ends with the first card still on screen.
            Assert.Equal("beginner 0", NameOf(game.WaitFor<BonusCardView>()));
            game.Wait(2);
        });
        installation.Play(game =>
        {
            ComeHome(game);
            // The notices were put away last time and stay away. The first card was not, so all
            // three cards are expected again.
            Assert.Null(game.Find<CommonWebView>());
            Assert.Equal(["beginner 0", "special 2", "daily 3"], PutAwayCards(game));
            game.Wait(1);
        });
        installation.Play(game =>
        {
            ComeHome(game);
            game.Wait(2);
            Assert.Null(game.Find<CommonWebView>());
            Assert.Null(game.Find<BonusCardView>());
        });
    }

    [Fact]
    public void HomeTellsOneThingAfterTheOtherAndGuidesLast() => Journey.Play(game =>
    {
        game.Server.OpenTown();
        game.StopsAtNotices = true;
        // The draft makes many greetings due at once, so that their order can be seen in a single
        // login.
        game.Install(game.Server.Prepare(Prepared.PastTutorial, draft =>
        {
            Yesterday(draft);
            ArenaStops.StandBelowTheArena(draft);
            draft.ReachRank(6);
            draft.ClearUpTo(110102);
            draft.Player.State<GachaRecord>().LastDrawn = [draft.Player.Units[0].MasterId];
            draft.Get<Greetings>().Announce(draft.Player, Greeting.LastDraw);
            draft.Get<Greetings>().Announce(draft.Player, Greeting.Guilds);
            Clubs.ApplyTo(draft, "猫の集会");
            Clubs.BeRefused(draft);
        }));
        // The key contains the player's id, so it is written once the account is installed, and
        // before the login that has to play the scene.
        Preferences.SetText($"{game.Account.PlayerId}_owedScenes", "110102_win");
        game.LogIn();

        // The order of these steps is what is tested: last draw, guilds, notices, three cards, the
        // refusal by a guild, and finally the guide to the arena.
        game.Answer("lastDraw");
        game.Answer("guildkaifangle");
        game.Tap("CommonWebView/btnClose");
        Assert.Equal(3, PutAwayCards(game).Count);
        game.Answer("gonghuizhangjujuenidejiaru");
        game.WaitForBox("jjckaifangle");
        Assert.Equal(["110102_win"], game.ScenesSeen);
    });

    [Fact]
    public void ALineThatBrokeDuringTheNoticesCostsNoCard() => Journey.Play(game =>
    {
        game.StopsAtNotices = true;
        game.StartAs(Prepared.PastTutorial, Yesterday);
        // The line breaks while the notices are open and before any card was shown. The cards due
        // since the first login must survive the reconnection.
        game.SleepWhileTheLineBreaks(60);
        game.Tap("CommonWebView/btnClose");
        Assert.Equal(["beginner 0", "special 2", "daily 3"], PutAwayCards(game));
    });

    [Fact]
    public void NoticesThatTheLoginHasShownAreRead() => Journey.Play(game =>
    {
        game.StopsAtNotices = true;
        game.StartAs(Prepared.PastTutorial, Yesterday);
        game.Tap("CommonWebView/btnClose");
        PutAwayCards(game);
        Assert.False(game.Find<MyPage>()!.InfoNumText.IsRunning);
    });

    [Fact]
    public void ANewDayThatBeganDuringASleepIsToldThoughTheLineHasLoggedInAgain()
    {
        using var installation = new Installation();
        // The clock is set before the first run, so that `StartAs` still logs in on the old day.
        installation.Server.Now = new DateTimeOffset(2026, 4, 2, 3, 45, 0, TimeSpan.FromHours(9));
        installation.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial, Yesterday);

            // From a quarter to four until five past four; the day begins at four.
            game.SleepWhileTheLineBreaks(1190);
            // The sleep of 1190 seconds is 19 minutes and 50 seconds, which takes the clock from
            // 3:45:00 to 4:04:50. The new day must be announced although reconnecting has already
            // logged the player in.
            game.Answer("jintiandedenglujianglikelingqu");
            game.StopsAtNotices = true;
            game.StartAsReturningPlayer();
            game.Tap("CommonWebView/btnClose");
            // Each number is one higher than in the other tests, because the first login has
            // already stamped the old day's cards.
            Assert.Equal(["beginner 1", "special 3", "daily 4"], PutAwayCards(game));
        });
    }

    [Fact]
    public void MarksLastUntilThePlayerHasLooked()
    {
        using var installation = new Installation();
        var account = installation.Server.Prepare(Prepared.PastTutorial);
        installation.Server.Now += TimeSpan.FromHours(6);
        installation.Play(game =>
        {
            game.StartAs(account);
            Assert.Equal((true, true, true, true), Marks());
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            // Nothing was opened in the first run, so merely starting again must not clear a mark.
            Assert.Equal((true, true, true, true), Marks());
            game.Tap("TaskBtn");
            game.Tap("Mission/ButtonClose");
            game.Tap("ShopBtn");
            game.WaitFor<ShopPanelScript>();
            game.Wait(1);
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            // Looking at the missions and the shop clears three marks, as the one visit to the
            // shop also covers the time sale. The gacha keeps its mark until it is opened in this
            // run.
            Assert.Equal((false, false, false, true), Marks());
            game.Tap("GachaBtn");
            game.Wait(1);
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            Assert.Equal((false, false, false, false), Marks());
        });

        static (bool Missions, bool Shop, bool TimeSale, bool Gacha) Marks()
        {
            var home = MyPageManager.GetInstance();
            return (home.taskIsNew, home.shopIsNew, home.discountShopIsNew, home.gachaIsNew);
        }
    }

    /// <summary>
    /// These numbers return in the expected cards: "special 2" and "daily 3". The beginner card is
    /// not given one and starts at 0.
    /// </summary>
    private static void Yesterday(Draft draft) => Daybook.ComeBack(draft, daysOfMonth: 3, special: 2);

    private static void ComeHome(Journey game)
    {
        game.LogIn();
        game.WaitFor<MyPage>();
        // Gives a greeting time to appear, so that finding none afterwards means something.
        game.Wait(1);
    }

    // Closes the bonus cards. Returns the kind of each and how many stamps it had before today's.
    private static List<string> PutAwayCards(Journey game)
    {
        List<string> cards = [];
        game.PutAwayBonusCards(card => cards.Add(NameOf(card)));
        return cards;
    }

    /// <summary>
    /// The index counts from zero, so it equals the number of stamps before today's: 0 on the first
    /// day of a card, 3 on the fourth.
    /// </summary>
    private static string NameOf(BonusCardView card) => $"{Journey.KindOf(card)} {card.itemsList.IndexOf(card.curItem!)}";
}
