using Yorunami.Tour;
using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Play.Tests;

/// <summary>News that is told once, such as that a feature has opened. It comes again until it has been read.</summary>
public sealed class UnreadNewsJourneys
{
    private const string BoxButton = "MessageBox/enterBtn", PagesButton = "TutorialGuide/ok";

    private static readonly Dictionary<string, News> All = new()
    {
        ["a screen's first pages"] = new(PagesButton, StartWithoutGuides, game => game.Tap("ShopBtn")),
        ["the pages about the raid"] = new(
            PagesButton, game => game.StartInGuild(draft => draft.ForgetRaidGuides(3)), game => game.OpenRaidWall()),
        ["the arena"] = new(BoxButton, ReachTheArena),
        ["the special stages"] = new(BoxButton, game => Clear(game, "1-10", GuideStops.BeforeTheStages)),
        ["the night stall"] = new(BoxButton, game => Clear(game, "4-10", GuideStops.BeforeTheStall)),
        ["a district's hard quests"] = new(BoxButton, ClearTheFirstChapter, game => game.Tap("StoryBtn")),
    };

    public static TheoryData<string> Names => [.. All.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void UnreadNewsIsToldAgainAtTheNextStartAndReadNewsIsNot(string name)
    {
        using var installation = new Installation();
        var news = All[name];
        installation.Play(game =>
        {
            news.Begin(game);
            news.Open?.Invoke(game);

            // A feature's sign comes some seconds before its news.
            game.WaitUntil(() => game.CanTap(news.Button) || game.Find<SplashFlash>() != null, seconds: 60);
        });

        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            news.Open?.Invoke(game);
            game.WaitForControl(news.Button);
            game.Wait(1.2);
            game.Tap(news.Button);
            game.Wait(2);
        });

        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            news.Open?.Invoke(game);
            game.Wait(8);
            Assert.Equal((false, null), (game.CanTap(news.Button), game.Find<SplashFlash>()));
        });
    }

    private static void StartWithoutGuides(Journey game)
    {
        game.StartAs(Prepared.MidGame);
        Inst.guideStep = 0;
    }

    private static void ReachTheArena(Journey game)
    {
        game.StartAs(Prepared.PastTutorial, ArenaStops.StandBelowTheArena);
        GuideStops.Clear(game, "1-1");
        game.Tap("Panel_1/myPageBtn");
    }

    private static void ClearTheFirstChapter(Journey game) =>
        game.StartAs(Prepared.PastTutorial, draft => draft.ClearUpTo(110110));

    private static void Clear(Journey game, string quest, int lastQuest)
    {
        game.StartAs(Prepared.PastTutorial, draft => GuideStops.StandBefore(draft, lastQuest));
        GuideStops.Clear(game, quest);
    }

    // Button: The button that puts the news away.
    // Begin: Plays the player's first start until the news is due.
    // Open: Leads from home to the screen that tells the news. Null if home tells it.
    private sealed record News(string Button, Action<Journey> Begin, Action<Journey>? Open = null);
}
