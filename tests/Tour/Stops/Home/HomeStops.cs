/*
 * Shows the home screen for players in different states, such as with boosts running, just past
 * the tutorial or on a later day, and then its notices, greeting and menus. The notices about an
 * unfinished fight or draw come from traces that are put into the player's state beforehand.
 */
using Yorunami.Protocol;

namespace Yorunami.Tour;

public sealed class HomeStops : IStops
{
    /// <summary>
    /// For home-day the server's clock moves on by 15 hours before the journey passes the logo, so
    /// that the login itself already meets the later time.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<MyPage>("home").Arranged(WithBoosts).OneWay().Moves("cheer", "stand")
            .Moves("banners", game => game.Drag("uiScrollView", new Vector2(-120, 0))),
        Stop.At<MyPage>("home-new").As(Prepared.PastTutorial).Drawn("home").OneWay(),
        Stop.At<MyPage>("home-full").As(Prepared.Full).Drawn("home").OneWay(),
        Stop.At<MyPage>("home-day").Before(game => game.Server.Now += TimeSpan.FromHours(15)).From(Beginning.Logo)
            .Do(game => game.LogIn()).Tap("CommonWebView/btnClose").Do(game => game.PutAwayBonusCards()).Drawn("home").OneWay(),
        Stop.At<MessageBox>("home-last-fight").Arranged(draft => draft.Player.Set(new Server.RunningBattle(110504, [], [])))
            .Once(),
        Stop.At<MessageBox>("home-last-draw").Arranged(LeaveADraw).Before(game => game.StopsAtNotices = true).Once(),
        Stop.At<UnitGreeting>("home-greeting").Tap("stand").Drawn("home").LeftBy(game => game.Wait(3)),
        Stop.At<UnitMenuList>("home-units").Tap("UnitBtn").Drawn("menu-units"),
        SideMenu("menu").Tap("MenuBtn").Sends("guild", "MenuList/guildBtn"),

        // When the menu is opened again, it shows the entries with which it was closed.
        SideMenu("menu-units").From("menu").Tap("unitBtn").LeftBy("MenuList/backBtn", "MenuList/closeBtn"),
    ];

    private static Stop SideMenu(string name) => Stop.At<MenuList>(name).ShownWhile<MenuList>(menu => menu.IsOpen).After(0.4);

    private static void WithBoosts(Draft draft)
    {
        draft.Player.Stamina = new(36, draft.Now);
        // Both ends are moments counted from the draft's clock, so the boosts are still running,
        // and the one for gold lasts about twice as long.
        draft.Player.ExperienceBoostEnd = draft.Now + 1_476_000;
        draft.Player.GoldBoostEnd = draft.Now + 3_068_000;
    }

    // Prepares a player who has closed the window while the units of a draw were still being shown.
    private static void LeaveADraw(Draft draft)
    {
        // The last ten units in the player's list pass for the draw, or all of them if there are
        // fewer.
        draft.Player.State<Server.GachaRecord>().LastDrawn = [.. draft.Player.Units.TakeLast(10).Select(unit => unit.MasterId)];
        draft.Player.State<Server.DueGreetings>().Since[Greeting.LastDraw] = draft.Now;
    }
}
