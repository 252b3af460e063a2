/*
 * Takes the server's clock over the start of a new day while a player is busy, and checks when the
 * box named by News appears and what is left after the restart that follows its answer. Some tests
 * set the clock shortly before Four and let it run across, others jump with SkipAhead once the
 * session has started. Ends holds both the names of the stops for the first theory and what is
 * done at each of them. Where a test goes on after the box, Answer(News) comes first and
 * StartAsReturningPlayer then brings the player back in.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// The box that tells of a new day, which begins at four in the morning. The box restarts the game, so it waits until the player
/// has finished what they are doing.
/// </summary>
public sealed class NewDayJourneys
{
    /// <summary>
    /// This is the key of the message, not its text; IsAsked, Answer and WaitForBox take it in this
    /// form.
    /// </summary>
    private const string News = "jintiandedenglujianglikelingqu";

    /// <summary>
    /// With its offset of nine hours this is 19:00 UTC on the day before. DateTimeOffset compares
    /// instants, so the checks against the server's clock hold whatever offset that clock carries.
    /// </summary>
    private static readonly DateTimeOffset Four = new(2026, 4, 2, 4, 0, 0, TimeSpan.FromHours(9));

    // What the player still does at each stop from three seconds before four o'clock on, until only leaving is left.
    private static readonly Dictionary<string, Action<Journey>> Ends = new()
    {
        ["pvp-lobby"] = game =>
        {
            game.Tap("startRandomBattleBtn");
            game.GetReady();
            FightItOut(game);
        },
        ["pvp-duel"] = game =>
        {
            game.Tap("btnEasy");
            FightItOut(game);
        },
        ["gacha-question"] = game =>
        {
            game.Tap(GachaStops.Yes);
            GachaStops.SitThrough(game);
        },
        ["unit-evolve-question"] = game =>
        {
            // The tap alone is not the end of this stop: the evolution has to reach the point
            // where it waits for the player, or leaving would not be all that is left.
            game.Tap("MessageBox/EnterBtn");
            game.WaitUntil(() => game.Find<UnitEvolution>() is { IsWaiting: true });
        },
        ["story"] = game =>
        {
            game.Wait(5);
            game.Tap("skipBtn");
        },
        ["shop-store"] = game =>
        {
            // The action begins three seconds before four, so five seconds later the clock is
            // about two seconds past it and the purchase is made on the new day.
            game.Wait(5);
            game.Tap("buyBtn");
            game.Answer("shopBuySccuess");
        },
        ["guide-first-opening"] = game =>
        {
            // Nothing is left to tap at this stop, so a plain request is sent after four to
            // provide a reply that could bring the news.
            game.Wait(5);
            SceneConstant.networkController.Ask<InfoNumApi>(request => request.Request());
        },
    };

    /// <summary>
    /// The cases come from the keys, so a new entry in Ends is a new test. Its key must be a stop
    /// that StartAt knows.
    /// </summary>
    public static TheoryData<string> Stops => [.. Ends.Keys];

    [Theory]
    [MemberData(nameof(Stops))]
    public void TheNewsBreaksNothingOffAndComesOnTheWayBack(string stop)
    {
        using var installation = new Installation();
        // A minute and a half leaves time to reach the stop before the clock comes within three
        // seconds of four. The wait below may take 90 seconds, which covers the whole stretch.
        installation.Server.Now = Four - TimeSpan.FromMinutes(1.5);
        installation.Play(game =>
        {
            game.StartAt(stop);
            game.WaitUntil(() => game.Server.Now >= Four - TimeSpan.FromSeconds(3), seconds: 90);

            // The check is set before the stop's action, so that it covers the action itself and
            // not just the moment after it. It has to be taken away again before the way back,
            // where the box is expected and would fail it.
            game.Meanwhile = () => Assert.False(game.IsAsked(News));
            Ends[stop](game);
            game.Wait(3);
            Assert.False(game.IsAsked(News));

            game.Meanwhile = null;
            // Walks back one step a second, by the task button where it can be tapped and by the
            // back key elsewhere, and stops as soon as the box is there. Ten steps are the limit,
            // so a box that does not come fails the test instead of looping on.
            for (var steps = 0; steps < 10 && !game.IsAsked(News); steps++)
            {
                if (game.CanTap("TaskBtn")) game.Tap("TaskBtn");
                else game.PressBack();
                game.Wait(1);
            }

            game.Answer(News);
            game.StartAsReturningPlayer();
        });
    }

    // The line breaks during the scene. The many requests after that must not bring the news early.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheNewsWaitsForASceneAndForTheFightAfterIt(bool isOfAFight)
    {
        using var installation = new Installation();
        installation.Server.Now = Four - TimeSpan.FromMinutes(1);
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame, draft =>
            {
                draft.ClearUpTo(110509);
                draft.LastSeen(daysAgo: 1);
            });
            if (isOfAFight) game.GoToStandby("5-10");
            // Scenes are read only while this one has to last beyond four o'clock. The flag goes
            // off again before the way out.
            game.ReadsScenes = true;
            game.Tap(isOfAFight ? "StartBattleBtn" : "LimitedsaleBtn");
            // Both conditions must hold in the same moment: a scene that ended before four would
            // not show that the news waits for it.
            game.WaitUntil(() => NovraManager.Instance.IsPlaying && game.Server.Now > Four, seconds: 90);
            game.SleepWhileTheLineBreaks(30);
            game.Wait(3);

            Assert.False(game.IsAsked(News));
            game.ReadsScenes = false;
            if (isOfAFight) game.WinToResult();
            else game.Tap("TaskBtn");
            // After the fight the box may come only on leaving the result, so the result is given
            // its reading time and then left with the back key.
            game.Wait(Sight.SecondsToRead);
            game.PressBack();
            game.WaitForBox(News);
        });
    }

    // The second box says that a match is lost, and nothing would say so after the restart.
    [Fact]
    public void ABoxThatWaitsBehindTheNewsIsReadBeforeTheRestart()
    {
        using var installation = new Installation();
        installation.Server.Now = Four - TimeSpan.FromSeconds(20);
        installation.Play(game =>
        {
            game.StartAt("pvp-fight", stop => stop.Arranged(draft => draft.LastSeen(daysAgo: 1)));
            game.WaitUntil(() => game.Server.Now > Four, seconds: 90);
            game.SleepWhileTheLineBreaks(30);
            // The order of the answers is the point. The news is answered first, and if that
            // restarted the game at once, the second box would be gone before it could be
            // answered. The logo, which marks the restart, is awaited only after both.
            game.Answer(News);
            game.Answer("pvpLetGo");
            game.WaitForControl("btnLogo");
        });
    }

    // The lobby sends a request every few seconds, and any reply may bring the news.
    [Fact]
    public void TheNewsIsToldOnceHoweverLongItStaysOpen()
    {
        using var installation = new Installation();
        installation.Server.Now = Four - TimeSpan.FromMinutes(1);
        installation.Play(game =>
        {
            game.StartAt("pvp-lobby");
            var told = 0;
            var listeners = new EventListeners();
            // The listener is added after the stop is reached, so boxes on the way there do not
            // count. It counts every box and not just the news, so one at the end also means that
            // no other box was opened.
            listeners.Add(EngineEventType.SHOW_MESSAGE_BOX, _ => told++);
            game.WaitUntil(() => game.IsAsked(News), seconds: 90);
            game.Wait(10);
            Assert.Equal(1, told);
        });
    }

    /// <summary>
    /// The day changes in the lobby without a request in between, so the tap on the start button is
    /// what meets the new day. The empty list of requests shows that the news came before the fight
    /// was asked for.
    /// </summary>
    [Fact]
    public void TheNewsComesBeforeAnArenaFight() => Journey.Play(game =>
    {
        game.StartAt("arena-ranking");
        game.SkipAhead(TimeSpan.FromDays(1));
        game.Tap("StartBtn");
        game.Answer(News);
        game.StartAsReturningPlayer();
        Assert.Empty(game.Line.RequestsTo(ApiPaths.ARENA_START_BATTLE));
    });

    [Fact]
    public void NothingIsSoldOrRefusedByLastMonthsAllowance() => Journey.Play(game =>
    {
        // The clock is set to 23:55 before the stop is prepared, so the spending belongs to the
        // old month. Five hours on it is 04:55, past both midnight, where the month changes, and
        // four, where the day does. The purchase must then end in the news, with neither a sale
        // nor a refusal before it.
        var may = new DateTimeOffset(2026, 5, 1, 0, 0, 0, TimeSpan.FromHours(9));
        game.StartAt("shop-crystal", stop => stop.Before(early => early.Server.Now = may.AddMinutes(-5)).Arranged(draft =>
        {
            draft.Player.State<Spending>().Birthday = new DateOnly(2015, 4, 12);
            draft.Player.State<MonthsSpending>().Yen = 5_000;
        }));
        game.SkipAhead(TimeSpan.FromHours(5));
        game.Tap("item_1");
        game.Answer("shopBuySure");
        game.Answer(News);
        game.StartAsReturningPlayer();
    });

    [Fact]
    public void ABoxThatWasReadBeforeTheRestartIsNotShownAgain() => Journey.Play(game =>
    {
        game.StartAt("home-last-draw");
        game.SkipAhead(TimeSpan.FromDays(1));
        game.Answer("lastDraw");
        // The answer gets a second to take effect before the restart, since the test is about a
        // box that was read and not about one cut short. The web view after the login shows that
        // the start has come far enough for the box to have returned.
        game.Wait(1);
        GameInitialization.Restart();
        game.LogIn();
        game.WaitForControl("CommonWebView/btnClose");
        Assert.False(game.IsAsked("lastDraw"));
    });

    [Fact]
    public void AChatLineThatTheNewsHasStoppedIsBackInTheInputAfterTheRestart()
    {
        using var installation = new Installation();
        installation.Server.Now = Four - TimeSpan.FromMinutes(1);
        installation.Play(game =>
        {
            game.StartAt("chat-opened");
            game.WaitUntil(() => game.Server.Now >= Four, seconds: 90);
            // The line is sent only once the clock has reached four, so the news stops it. The
            // player must find the same text in the input after the restart and not have to type
            // it again.
            game.SayInChat("日付が変わったね");
            game.Answer(News);
            game.StartAsReturningPlayer();
            game.OpenChat();
            game.WaitUntil(() => ChatControl.instance!.chatInputText.Text == "日付が変わったね");
        });
    }

    /// <summary>
    /// Used by the two PvP stops whose fight is already arranged. It returns at the result screen,
    /// from which the caller still has to leave.
    /// </summary>
    private static void FightItOut(Journey game)
    {
        game.PlayAlong();
        game.FightUntil<PVPUI2v2BattleResultUI>();
    }
}
