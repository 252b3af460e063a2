using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Tour;

public sealed class GuideStops : IStops
{
    public const int BeforeTheStages = 110109, BeforeTheStall = 110409;

    private static readonly GuidePageType[] SinglePages = [GuidePageType.music, GuidePageType.gaybar, GuidePageType.guild];

    public IEnumerable<Stop> Stops => [.. Enum.GetValues<GuidePageType>().SelectMany(Pages), .. Stages, .. Special, .. Stall];

    private static IEnumerable<Stop> Stages =>
    [
        Finger("guide-team", MType.makeTeam, 2),
        Finger("guide-team-union", MType.makeTeam, 5),
        Finger("guide-train", MType.qiangHua, 3),
        Finger("guide-disc", MType.disc, 5),
        Finger("guide-mission", MType.mission, 2)
            .Arranged(draft => draft.Get<Server.Merits>().Reach(draft.Player, Server.Merit.UnitTrained, 1)),
        Shown<TutorialGuideView>("guide-first-opening").Do(_ => Inst.guideStep = 0).Tap("ShopBtn").After(2).Drawn("help-page"),
        Finger("guide-gacha", MType.gacha, 1),
    ];

    private static IEnumerable<Stop> Special =>
    [
        Shown<MessageBox>("guide-special-news").As(Prepared.PastTutorial).Arranged(draft => StandBefore(draft, BeforeTheStages))
            .Do(game => Clear(game, "1-10")),
        Shown<SplashFlash>("feature-open").From("guide-special-news").Do(game => GoToTheMap(game, "spkaifangle"))
            .Do(game => game.WaitFor<SplashFlash>(30)).After(1.6),
        Shown<MapWorldQuestScript>("guide-special-unlock").From("feature-open")
            .Do(game => game.WaitUntil(() => game.Find<SplashFlash>() == null)).After(3.6).Drawn("map"),
        Shown<MapWorldQuestScript>("guide-special-button").From("guide-special-unlock").Do(game => game.WaitForFinger()),
        Shown<MapSpecialQuest>("guide-special-stage").From("guide-special-button").Do(game => game.TapFinger())
            .Do(game => game.WaitForFinger()),
        Shown<SplashFlash>("feature-open-arena").After(1.6).Drawn("feature-open")
            .Do(_ => Inst.ShowSplash(Inst.CloseTutorialView, "MyPageUI", "battleModeRelease")),
    ];

    private static IEnumerable<Stop> Stall =>
    [
        Shown<GayBarScript>("guide-stall").As(Prepared.PastTutorial).Arranged(draft => StandBefore(draft, BeforeTheStall))
            .Do(game => Clear(game, "4-10")).Do(game => GoToTheMap(game, "gaybarkaifangle2")).Do(game => game.WaitForFinger()),
        Shown<StallGift>("guide-stall-gift").From("guide-stall").Do(game => game.TapFinger()).Drawn("night-stall"),
        Shown<TutorialGuideView>("guide-stall-pages").From("guide-stall-gift").Tap("MessageBox/enterBtn")
            .After(2).Drawn("help-page"),
    ];

    /// <summary>
    /// Prepares a player who has cleared the quests up to this one. They have met no guide yet, except for the one to the special
    /// stages if these are open.
    /// </summary>
    public static void StandBefore(Draft draft, int lastQuest)
    {
        draft.ClearUpTo(lastQuest);
        draft.Player.State<Server.TutorialProgress>().GuideStep =
            lastQuest > BeforeTheStages ? 1 << (int)FriendlyType.specialFB : 0;
    }

    /// <summary>Wins a quest, such as "1-10", from the home screen up to its result.</summary>
    public static void Clear(Journey game, string quest)
    {
        game.GoToStandby(quest);
        game.Tap("StartBattleBtn");
        game.WinToResult();
    }

    /// <summary>Leaves a quest's result for the map, as the guide asks.</summary>
    /// <param name="newsKey">The text of the box that comes first and tells what is new.</param>
    public static void GoToTheMap(Journey game, string newsKey)
    {
        game.Answer(newsKey);
        game.TapFingerOn("BattleResultWin/Panel_1/worldMapBtn");
    }

    private static Stop Shown<T>(string name) where T : Component =>
        Stop.At<T>(name).Drawn(name == "feature-open" ? name : "tutorial-finger").OneWay().Restless();

    // A stop where the guide's finger points at something, in a stage of the tutorial.
    // presses: How often the player has followed the finger before.
    private static Stop Finger(string name, MType stage, int presses) => Shown<TutorialView>(name)
        .As(Prepared.New).Arranged(draft => draft.BeginAt((int)stage))
        .Do(game => game.TapFinger(presses)).Do(game => game.WaitForFinger());

    // A stop for each of a guide's pages.
    private static IEnumerable<Stop> Pages(GuidePageType guide)
    {
        var name = "pages-" + $"{guide}".ToLowerInvariant().Replace('_', '-');
        yield return Stop.At<TutorialGuideView>(name).Do(_ => Inst.DoGuide(guide, fonce: true)).Drawn("help-page");
        if (!SinglePages.Contains(guide))
            yield return Stop.At<TutorialGuideView>(name + "-2").From(name).Tap("TutorialGuide/left").Drawn("help-page");
    }
}
