/*
 * Declares the arena's stops in three groups: the lobby, a fight with its possible ends, and the
 * guide that appears when the arena opens. The lobby starts from "battle-modes" and gets its
 * ranking from BusyWeek; the fight starts from that filled ranking. The guide needs a player of
 * its own, who stands just below the required rank and crosses it by winning a quest.
 */
namespace Yorunami.Tour;

public sealed class ArenaStops : IStops
{
    public IEnumerable<Stop> Stops => [.. Lobby, .. Fight, .. Guide];

    private static IEnumerable<Stop> Lobby =>
    [
        Stop.At<ArenaStandbyUI>("arena-empty").From("battle-modes").Tap("UpCont/Arena").Drawn("arena-ranking"),
        Stop.At<ArenaStandbyUI>("arena-empty-own").From("arena-empty").Tap("tabBtn02").Drawn("arena"),
        Stop.At<ArenaStandbyUI>("arena-empty-log").From("arena-empty").Tap("tabBtn04").Drawn("arena-log"),
        Stop.At<ArenaStandbyUI>("arena-ranking").From("arena-empty").Arranged(BusyWeek).Sends("start", "StartBtn")
            .Moves("scroll", game => game.Drag("rankScrollPanel", new Vector2(0, 300), flings: true)),
        Stop.At<ArenaStandbyUI>("arena").From("arena-ranking").Tap("tabBtn02").Moves("tab", "tabBtn01"),
        Stop.At<ArenaStandbyUI>("arena-full").From("arena").As(Prepared.Full).Drawn("arena"),
        Stop.At<ArenaStandbyUI>("arena-rewards").From("arena-ranking").Tap("tabBtn03"),
        Stop.At<ArenaStandbyUI>("arena-log").From("arena-ranking").Do(_ => RememberFights()).Tap("tabBtn04"),
        Stop.At<UnitAttributeUI>("arena-main-unit").From("arena-empty").Tap("topUnitPanel").Drawn("unit-detail"),
        Stop.At<CommonWebView>("arena-help").From("arena-empty").Tap("attributeBtn").Drawn("help-page"),
        Stop.At<ArenaTeamUI>("arena-team").From("arena-empty").Tap("EditBtn").Drawn("team").Sends("save", "CloseBtn"),
    ];

    /// <summary>
    /// The win, the defeat and the time-out all branch from "arena-fight", so each has a fight of
    /// its own to end. "arena-class-up" needs the win to lift the player into the next class, so
    /// the standing given to ArenaCareer.Stand must stay near enough to that limit.
    /// </summary>
    private static IEnumerable<Stop> Fight =>
    [
        Show<HudControls>("arena-fight").From("arena-ranking").Arranged(draft => ArenaCareer.Stand(draft, 3, 560))
            .Tap("StartBtn").ByHand(game => game.WaitForControls()).Drawn("battle-arena"),
        Stop.At<PauseMenu>("arena-pause").From("arena-fight").Tap("SetBtn").Drawn("battle-pause"),
        Show<ArenaResultUI>("arena-won").From("arena-fight").Do(Win).After(3.5).Drawn("arena-result"),
        Show<ArenaResultWinPanel>("arena-result").From("arena-won").Tap("detailBtn").After(7),
        Show<ArenaResultUI>("arena-lost").From("arena-fight").Do(game => game.FellTheHeroes()).After(2.5).Drawn("arena-result"),
        Show<ArenaResultUI>("arena-time-out").From("arena-fight").Do(_ => RunOutOfTime()).After(2.5).Drawn("arena-result"),
        Stop.At<ArenaViewPlayerUI>("arena-profile").From("arena-lost").Tap("opponentHead").Drawn("friend-profile").Restless()
            .Sends("apply", "requestFriendBtn", "MessageBox/enterBtn"),
        Show<ArenaLevelUpEffect>("arena-class-up").From("arena-won").Tap("okBtn").After(1.4).Drawn("arena"),
    ];

    private static IEnumerable<Stop> Guide =>
    [
        Show<MyPage>("guide-arena").As(Prepared.PastTutorial).Arranged(StandBelowTheArena).Do(ReachTheArena)
            .Do(game => game.Answer("jjckaifangle")).Do(game => game.WaitForFinger()).Drawn("tutorial-finger"),
        Show<ArenaStandbyUI>("guide-arena-team").From("guide-arena").Do(game => game.TapFinger(2))
            .Do(game => game.WaitForFinger()).Drawn("tutorial-finger"),
    ];

    /// <summary>
    /// Enters at "arena-ranking", so the stops that build on it share these rivals and points,
    /// while the "arena-empty" ones come before it.
    /// </summary>
    public static void BusyWeek(Draft draft)
    {
        ArenaCareer.FillTheRanking(draft, rivals: 60);
        ArenaCareer.Score(draft, points: 2410);
    }

    /// <summary>
    /// Needs a running fight, since it taps a button of the battle and then routs the enemies until
    /// the result shows.
    /// </summary>
    public static void Win(Journey game)
    {
        game.Tap("AutoBtn");
        game.RoutUntil<ArenaResultUI>();
    }

    /// <summary>
    /// Calls the timer's end directly instead of waiting for the clock. The current battle must be
    /// an arena battle: another kind fails at the cast, and no battle at the call.
    /// </summary>
    public static void RunOutOfTime() => ((ArenaBattleManage)BattleManage.GetInstance()!).TimerOutEvent();

    /// <summary>Prepares a player who lacks one point of experience for the rank that opens the arena.</summary>
    public static void StandBelowTheArena(Draft draft)
    {
        // Comes first, because the next two lines step back from the rank and experience it
        // leaves. One point below rank 6, the player is at rank 5, and a quest that gives a single
        // point is enough to open the arena.
        draft.ReachRank(6);
        draft.Player.Rank = 5;
        draft.Player.Experience--;
        draft.Player.State<Server.TutorialProgress>().GuideStep = 0;
    }

    /// <summary>Wins a quest, and goes home to where the arena opens.</summary>
    public static void ReachTheArena(Journey game)
    {
        // Clear stops at the quest's result, which is where the button for home is found.
        GuideStops.Clear(game, "1-1");
        game.Tap("Panel_1/myPageBtn");
        // The flash announces the opening; the further wait gives it time to pass before the
        // caller answers the news box.
        game.WaitFor<SplashFlash>(30);
        game.Wait(8);
    }

    /// <summary>
    /// For screens in motion or without a way back. "arena-pause" and "arena-profile" call Stop.At
    /// themselves because they don't take both settings.
    /// </summary>
    private static Stop Show<T>(string name) where T : Component => Stop.At<T>(name).OneWay().Restless();

    private static void RememberFights()
    {
        var arena = ArenaManager.GetInstance();
        // Starts from fresh battle data, so the first five fights are logged before any player is
        // added to it.
        arena.battleClearData = new();
        foreach (var points in (int[])[100, 10, 100, 100, 10]) arena.SaveLocalCombatLog(points);
        foreach (var name in (string[])["ねぎま", "まめでんきゅう", "K"])
            arena.battleClearData.AddPlayer(new() { Card = new() { Name = name, Gender = 1 } });
        // The sixth and last fight is logged after three players were added, so the log holds
        // entries both with and without names.
        arena.SaveLocalCombatLog(100);
    }
}
