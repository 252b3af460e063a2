/*
 * Plays visits to the night stall through the game's own controls, while the tests move the
 * server's clock by hand. The tests run inside Journey.Play and begin either with a prepared
 * player who opens the map, or at the stall itself. Receive and TakeTheGift carry a visit through
 * to the closed gift box, so they can only be called while a gift is due.
 */
namespace Yorunami.Play.Tests;

/// <summary>The night stall, which has a new gift at 5, 12 and 18 o'clock. The tests begin at 19 o'clock.</summary>
public sealed class StallJourneys
{
    [Fact]
    public void TheStallHasAGiftAtEachOfItsHoursAndCountsDownBetweenThem() => Journey.Play(game =>
    {
        // 19:00 plus 16.98 hours is 11:58:48, so the gift of 5 o'clock is still waiting and noon
        // is 72 seconds away.
        game.Server.Now += TimeSpan.FromHours(16.98);
        game.StartAs(Prepared.MidGame);
        var stall = game.OpenMap().Gaybar;
        var player = DataManage.Player;
        // Kept from before the first gift, because the asserts compare what the gifts add: 30
        // stamina, then 20,000 gold, then 20 crystals.
        var stamina = player.missionEn;
        var gold = player.gold;
        var crystals = player.coin;
        game.Tap("BtnGaybar");
        Receive(game);
        Assert.Equal(stamina + 30, DataManage.Player.missionEn);
        // Nothing is left to hand out before noon, so this tap brings a message to answer and no
        // scene.
        game.Tap("BtnGaybar");
        game.Answer("weidaolingqushijian");
        Assert.StartsWith("00:0", stall.gaybarTime.Value);
        Assert.Equal("adv_bg_street-morning", StallStreet.AtThisHour());

        game.WaitUntil(() => stall.gaybarPromit.ActiveSelf, seconds: 80);
        // 11:58:48 plus two minutes is 12:00:48, which leaves 5:59:12 until 18 o'clock.
        game.Server.Now += TimeSpan.FromMinutes(2);
        Receive(game);
        Assert.Equal(gold + 20_000, DataManage.Player.gold);
        Assert.StartsWith("05:59:", stall.gaybarTime.Value);
        Assert.Equal("adv_bg_street-noon", StallStreet.AtThisHour());

        // As after a sleep of the program: no frame has counted these hours.
        game.Server.Now += TimeSpan.FromHours(7);
        GlobalManager.GetInstance().SynchronousTime(game.Server.Now.ToUnixTimeMilliseconds());
        game.Wait(0.1);
        Assert.Equal((-1, Color.White), (stall.restOfTime, stall.picture.Color));
        Receive(game);
        Assert.Equal(crystals + 20, DataManage.Player.coin);
        Assert.Equal("adv_bg_street", StallStreet.AtThisHour());
        Assert.Equal(["stall_first", "stall_2_1", "stall_3_1"], game.ScenesSeen);
    });

    [Fact]
    public void PressesWhileTheServerIsAskedBringOneScene() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var stall = game.OpenMap().Gaybar;
        game.Tap("BtnGaybar");
        game.Wait(2);
        // The slow line keeps the first press unanswered when the second one comes 0.2 seconds
        // later.
        game.Line.Delay = 2;
        stall.onGaybarClickHandle();
        game.Wait(0.2);
        stall.onGaybarClickHandle();
        TakeTheGift(game);
        Assert.Single(game.ScenesSeen);
        Assert.Single(game.Line.Requests, request => request.Path == ApiPaths.PLAYER_GET_GAYBAR_NOVRA);
    });

    [Fact]
    public void TheGuideHoldsTheStallClosedUntilItHasShownItsOpening() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        MyPageManager.GetInstance().currentSelectChapterId = 4;
        MyPageManager.GetInstance().isOpenQuestPanel = true;
        MapWorldQuestScript.isViewAll = true;
        GayBarScript.isHold = true;
        var map = game.OpenMap();
        var hasEnded = false;
        // The lock shows although the map itself counts the stall as open, so it is isHold that
        // keeps it closed.
        Assert.True(map.Gaybar.gaybarLock.Owner.IsActive && map.CheclIsGaybarOpen());
        Assert.Null(game.Find<QuestSelectPanelScript>());

        map.Gaybar.TryOpenArenaAm(() => hasEnded = true);
        game.WaitFor<NewAreaBanner>();
        game.WaitUntil(() => hasEnded);
        game.Wait(1.3);
        game.TapAtOnce("BtnGaybar");
        // The scene has to be over before the map is zoomed out; the gift must still arrive after
        // that.
        game.WaitUntil(() => game.ScenesSeen.Any() && !NovraManager.Instance.IsPlaying);
        map.zoomOutBtn.Clicked.Invoke();
        TakeTheGift(game);
        game.WaitForControl("FesStageBtn");
    });

    [Fact]
    public void TheCookHandsTheGiftOutAndTheMapBehindItTakesNoTaps() => Journey.Play(game =>
    {
        game.StartAt("night-stall");
        Assert.NotNull(game.Find<StallGift>()!.cook.Shown);
        Assert.False(game.CanTap("MapWorldItemStage"));
        game.Tap("MessageBox/enterBtn");
        game.WaitForControl("MapWorldItemStage");
    });

    private static void Receive(Journey game)
    {
        game.Wait(1.5);
        game.Tap("BtnGaybar");
        TakeTheGift(game);
    }

    private static void TakeTheGift(Journey game)
    {
        // The text shows that the gift box has come up; only then is there a button to press.
        game.WaitForText("ズルルからのおすそわけです。");
        game.Tap("MessageBox/enterBtn");
    }
}
