/*
 * Checks the screen for choosing a battle mode: the turning ring, the weekly countdown of the
 * arena, guild news, the standing figures and the menu's badge, then an older form of the screen
 * and what the duel screen remembers. The ring is judged by its state after a turn, where the item
 * in front is both the selected one and the only child of upCont. For the countdown, StartOn sets
 * the server's clock before the game starts, since the phase of the week follows from that time.
 */
using System.Text.Json.Nodes;
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The screen with the turning ring of the arena and the live matches, and what else it shows.</summary>
public sealed class ModeSelectJourneys
{
    /// <summary>
    /// StartOn both reads and sets the server's time in this zone, so weekdays and hours mean the
    /// same on either side.
    /// </summary>
    private static readonly TimeSpan ServerZone = TimeSpan.FromHours(9);

    [Fact]
    public void TheTitlesBattleButtonLeadsToTheRing() => Journey.Play(game =>
    {
        // Goes through logo and title by hand rather than to a prepared stop, because the title's
        // own button is what is tested.
        game.Install(game.Server.Prepare(Prepared.MidGame));
        game.SkipLogo();
        game.WaitForTitle();
        game.Tap("btnBattle");
        game.WaitForControl("UpCont/Arena");
        Assert.NotNull(SceneConstant.UIContainer.Find("BattleModelSelectedUI/RotationScenePanel/UpCont/Arena"));
        game.Tap("homeBtn");
        game.WaitForHome();
    });

    [Fact]
    public void ButtonsSwipesAndTapsTurnTheRing() => Journey.Play(game =>
    {
        game.StartAt("battle-modes");
        var ring = game.Find<RotationScenePanel>()!;
        var front = game.WaitForControl("UpCont/Arena");
        // The turns below form one chain, each starting from the item the last one left in front.
        // Versus lies above Arena and Camps below it. A drag of 40 turns the ring, while one of 19
        // is too short and leaves Arena in place. Choosing Camps when it is already in front
        // changes nothing.
        var above = front + new Vector2(0, 204);
        var below = front - new Vector2(0, 202);
        (Action Turn, string Front)[] turns =
        [
            (() => game.TapAt(above), "Versus"),
            (() => game.TapAt(below), "Arena"),
            (() => game.Drag(front, front - new Vector2(0, 40)), "Versus"),
            (() => game.Drag(front + new Vector2(205, 0), front + new Vector2(205, 40)), "Arena"),
            (() => game.Drag(front + new Vector2(205, 0), front + new Vector2(205, 19)), "Arena"),
            (() => game.TapAt(front - new Vector2(0, 150)), "Camps"),
            (() => ring.ChangePage(ring.itemList[RotationScenePanel.CampsItem]), "Camps"),
        ];
        foreach (var (turn, expected) in turns)
        {
            turn();
            // Gives the turn time to finish, since the selection and the children of upCont are
            // read right after it.
            game.Wait(0.6);
            Assert.Equal(expected, ring.itemList.Single(item => item.isSel).Owner.Name);
            Assert.Equal([expected], ring.upCont.Children.Select(item => item.Name));
        }

        Assert.IsType<BattleModelSelectedUI>(ViewController.GetInstance().Peek());
    });

    /// <summary>
    /// Two added items make a ring of five, with slot 0 in front. Slot 2 is reached forwards over 1
    /// in two steps, slot 3 backwards over 4 in two instead of three, and slot 4 backwards in one.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 1)]
    [InlineData(3, 2, 4)]
    [InlineData(4, 1, 4)]
    public void ALargerRingTurnsTheShorterWay(int slot, int steps, int firstInFront) => Journey.Play(game =>
    {
        game.StartAt("battle-modes");
        var ring = game.Find<RotationScenePanel>()!;
        for (var i = 0; i < 2; i++) ring.itemList.Add(new SceneObject("more", ring.upCont).Add<BattleModelSelectItem>());
        ring.TestFun();
        var passed = new List<int>();
        // Notes the front item after each single step, so the length of the list is the number of
        // steps and its first entry shows the direction.
        ring.EndChangeFun = () => passed.Add(ring.itemList.FindIndex(item => item.isSel));

        ring.ChangePage(ring.itemList[slot]);
        game.WaitUntil(() => !ring.GetIsMove());

        Assert.Equal((steps, firstInFront, slot), (passed.Count, passed[0], passed[^1]));
        // The item in front sits at the lowest point of the circle, one radius below the centre.
        Assert.Equal(-ring.radius, ring.itemList[slot].Transform.LocalPosition.Y, 0.01);
    });

    /// <summary>
    /// The week ends on Sunday at 22:00 and the next begins at 23:00. From Wednesday 10:00 that is
    /// 4 days and 12 hours, shown as 11:59 once some seconds have passed. From Sunday 23:00 it is 6
    /// days and 23 hours, shown as 22:59.
    /// </summary>
    [Theory]
    [InlineData(DayOfWeek.Wednesday, "10:00:00", "4日 11:59")]
    [InlineData(DayOfWeek.Sunday, "21:58:00", "00:01")]
    [InlineData(DayOfWeek.Sunday, "22:30:00", "集計中")]
    [InlineData(DayOfWeek.Sunday, "23:00:00", "6日 22:59")]
    public void TheWeekCountsDownToSundayNight(DayOfWeek day, string time, string shown) => Journey.Play(game =>
    {
        StartOn(game, day, time);
        game.Wait(2);
        Assert.Contains(shown, game.Find<BattleModelArenaPanel>()!.timerTxt.Value);
    });

    [Fact]
    public void WhileResultsAreCountedTheArenaStaysShut() => Journey.Play(game =>
    {
        StartOn(game, DayOfWeek.Sunday, "21:59:00");
        // The start is one minute before the counting begins, so 70 seconds are enough to see the
        // change happen on the open screen.
        game.WaitForText("集計中", seconds: 70);
        game.Tap("UpCont/Arena");
        game.WaitForText("分後に、また");
    });

    [Fact]
    public void TheNewWeekCountsDownAtOnce() => Journey.Play(game =>
    {
        StartOn(game, DayOfWeek.Sunday, "22:59:00");
        game.WaitForText("集計中");
        // The timer rests while results are counted, and must start again by itself at 23:00, one
        // minute after this start.
        Assert.True(game.Find<BattleModelArenaPanel>()!.timer.isPause);
        game.WaitForText("6日 22:59", seconds: 70);
    });

    [Fact]
    public void GuildNewsAreToldOnceEachAndDeletedOnce() => Journey.Play(game =>
    {
        game.StartAt("battle-modes");
        var screen = game.Find<BattleModelSelectedUI>()!;
        var store = DataManage.GetInstance();
        store.guildMessageList.AddRange(
            [new GuildMessage { id = 1, messageType = 5 }, new GuildMessage { id = 2, messageType = 2 }]);
        NewIconManager.GetInstance().GuildIsnew = store.sendDeleteMsg = true;
        EngineEventManager.Post(EngineEventType.GUILD_SEARCH_DYNAMIC_MESSAGE_CALLBACK, new JsonArray(1, 2));
        Assert.True(screen.guildMsgGo.IsActive);

        // One tap has to bring up both messages, one box after the other, and both are then
        // deleted with a single request.
        game.Tap("GuildBtn");
        game.Answer("niyijingbeigonghuitichu");
        game.Answer("gonghuizhengzaijieshan");
        game.Wait(1);

        Assert.False(screen.guildMsgGo.IsActive);
        Assert.Single(game.Line.Requests, request => request.Path == ApiPaths.GUILD_DELETE_DYNAMIC_MESSAGE);
    });

    [Theory]
    [InlineData("")]
    [InlineData("4242")]
    public void WithoutAGuestOnlyTheMainUnitStands(string guests) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        DataManage.Parameters.showUnitIds = guests;
        game.Tap("BattleBtn");
        var screen = game.WaitFor<BattleModelSelectedUI>();
        // Waits long enough for a figure that comes late. Neither an empty list nor an id without
        // a figure may fill the left stand.
        game.Wait(7);
        Assert.Null(screen.leftStand.Shown);
        Assert.NotNull(screen.rightStand.Shown);
    });

    [Fact]
    public void TheMenuCountsFinishedMissionsHereToo() => Journey.Play(game =>
    {
        game.StartAt("battle-modes");
        var finished = DataManage.GetInstance().missionData.missionCompleteNum;
        var badge = game.Find<BattleModelSelectedUI>()!.menuList.messionTips;
        // Guards the comparison below, which would say little about the badge if no mission were
        // finished.
        Assert.True(finished > 0);
        Assert.Equal($"{finished}", badge.Owner.GetInTree<Text>(includeInactive: true)!.Value);
    });

    [Fact]
    public void TheGuestIsNoFormOfTheMainUnit() => Journey.Play(game =>
    {
        game.StartAs(Prepared.Full);
        // Of 100 entries, 99 are a form of the main unit. A random pick that did not leave them
        // out would hit 100711 only once in 100 times.
        DataManage.Parameters.showUnitIds = string.Concat(Enumerable.Repeat("200711,", 99)) + "100711";
        game.Tap("BattleBtn");
        var screen = game.WaitFor<BattleModelSelectedUI>();
        Assert.Equal((100711, 200713), (screen.leftStand.Shown!.id, screen.rightStand.Shown!.id));
    });

    [Fact]
    public void TheOlderScreenTurnsSidewaysAndShowsEachModesBanner() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var store = DataManage.GetInstance();
        // The store and the player are set up before the screen opens, as it takes its state from
        // them. It also uses up startUpType, which is back at None afterwards.
        store.startUpType = StartUpType.Battle;
        store.redWhiteData = new SysRedwhiteData();
        DataManage.Player.arenaData.arenaClass = 3;
        DataManage.Player.arenaData.classExp = 150;
        var screen = InstantiateController.Open<BattleModeSelectUI>(PrefabPaths.BATTLE_MODE_SELECT_UI_PATH)!;

        game.Drag("UpCont/Arena", new Vector2(-60, 0));
        game.Wait(1);

        Assert.Equal([false, true, false], screen.bannerList.Select(banner => banner.Owner.IsActive));
        Assert.True(screen.msgBannerList[1].IsActive);
        // 150 of the 600 points of this class fill a quarter of the bar.
        Assert.Equal((0.25f, "150 / 600EXP"), (screen.expBar.expBar.Fill, screen.expBar.expTxt.Value));
        Assert.Equal(StartUpType.None, store.startUpType);
        game.Tap("homeBtn");
        game.WaitForHome();
    });

    private static void StartOn(Journey game, DayOfWeek day, string time)
    {
        var now = game.Server.Now.ToOffset(ServerZone);
        // Adding 7 before taking the difference of weekdays keeps the date 1 to 13 days ahead,
        // never behind. From a Friday (5) to a Wednesday (3) it is 7 + 3 - 5 = 5 days.
        var date = now.Date.AddDays(7 + day - now.DayOfWeek);
        game.Server.Now = new DateTimeOffset(date + TimeSpan.Parse(time, null), ServerZone);
        game.StartAs(Prepared.MidGame);
        game.Tap("BattleBtn");
        game.WaitForControl("UpCont/Arena");
    }

    // The lobby of the pairs and the team screen still begin with the saved team.
    [Fact]
    public void TheDuelsOpenOnTheTeamThatSearchedLast() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel", stop => stop.Arranged(draft =>
        {
            var teams = draft.Player.Teams;
            // Copies the player's team to page 1 as one that is not the default, so that page can
            // search while the saved team stays on page 0.
            teams.Add(teams.Find(team => team.Kind == TeamKind.Pvp)! with { Id = 99, Number = 1, IsDefault = false });
        }));
        // The search is cancelled at once: having begun it is enough for the page to be
        // remembered.
        foreach (var tap in (string[])["page1", "btnNormal", "cancelBtn"]) game.Tap(tap);
        game.PressBack();
        game.Tap("btn1v1");

        var lobby = game.WaitFor<BattleSelectOneToOneControl>();
        // The duel screen opens on page 1, while the saved team's index is still 0, so the two are
        // kept apart.
        Assert.Equal((1, 0), (lobby.unitGroup.nowPageIndex, UnitTeamManager.GetInstance().nowPVPTeamIndex));

        game.PressBack();
        game.PressBack();
        game.Tap("homeBtn");
        game.OpenTeams();
        // Picking and changing a team on the team screen later takes precedence over the page of
        // the last search, so the duel screen then opens on page 2.
        foreach (var tap in (string[])["PVPTabBtn", "page2", "item_1"]) game.Tap(tap);
        game.CloseTeams();
        foreach (var tap in (string[])["BattleBtn", "Versus", "btn1v1"]) game.Tap(tap);
        Assert.Equal(2, game.WaitFor<BattleSelectOneToOneControl>().unitGroup.nowPageIndex);
    });

    [Fact]
    public void TheViewsOfASearchExistOnceEachAndCanBePutAway() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var views = PvpWaitingPanelManager.GetInstance();
        for (var time = 0; time < 2; time++)
        {
            views.ShowOpenPanel1v1(DataManage.Player);
            views.ShowWaitingCircle();
        }

        Assert.Equal((1, 1), (game.All<OpenPanel1v1>().Count(), game.All<WaittingCircleControl>().Count()));
        // One call to hide each view must suffice although each was shown twice. A leftover view
        // would keep btnNormal out of reach.
        views.HideWaitingCircle();
        views.HideOpenPanel1v1();
        game.WaitForControl("btnNormal");
    });
}
