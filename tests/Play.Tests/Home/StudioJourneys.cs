/*
 * Exercises the home screen as a running game shows it, from the main unit and the purse to
 * banners, menus and the change of day. AtHome starts a mid-game player, lets a test alter the
 * draft first if it wishes, and hands the story the journey together with the MyPage that was
 * found. Stories act through taps, holds and posted events, or write straight into DataManage and
 * the controls, and then let game time pass before they look. Many checks depend on timers, so the
 * order and length of the waits matter. Tests that need another player or another way of arriving
 * start the game themselves.
 */
namespace Yorunami.Play.Tests;

/// <summary>What the home screen itself shows: the main unit, counters, clocks, banners and the pocket radio.</summary>
public sealed class StudioJourneys
{
    [Fact]
    public void TheMainUnitTurnsUnderTheFingerAndAnswersATap() => AtHome((game, home) =>
    {
        // Kept for the refreshes below, which must leave this very object in place while the main
        // unit stays the same and remove it when the unit changes.
        var model = MyPageManager.GetInstance().mainUnitModel;
        var start = home.mouseDragScript.Transform.ScreenRect.Centre;
        InputFeed.MovePointer(start);
        InputFeed.Press();
        game.Wait(0.1);
        InputFeed.MovePointer(start - new Vector2(30, 0));
        game.Wait(0.1);
        // Dragging 30 to the left adds 20 degrees to the resting angle of 195, which makes two
        // thirds of a degree for each unit of movement.
        Assert.Equal(195 + 20, home.modelCont.Transform.LocalAngles.Y, 0.01);
        InputFeed.Release();
        game.Wait(1);
        // A press that has moved counts as a turn, so letting go must not bring up a greeting.
        Assert.Null(game.Find<UnitGreeting>());

        // It is seven in the evening.
        game.Tap("stand");
        Assert.True(game.Shows("今夜の番組"));
        game.Wait(4.1);
        Assert.Null(game.Find<UnitGreeting>());
        // A battle won takes precedence over the time of day in the next greeting.
        HomeTalk.GetInstance().AfterBattle(isWin: true);
        game.Tap("stand");
        Assert.True(game.Shows("まだ耳に残ってる"));

        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_MAIN_UNIT_EVENT);
        Assert.Same(model, home.modelCont.Children.Single());
        var other = DataManage.GetInstance().unitList.First(unit => unit.unitId != DataManage.Player.mainUnitId);
        DataManage.Player.mainUnitId = other.unitId;
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_MAIN_UNIT_EVENT);
        // The variable still holds its reference, so the comparison with null succeeds only
        // because a removed object counts as equal to null.
        Assert.True(model == null && home.modelCont.Children.Length == 1 && game.Shows(other.name));
    });

    [Fact]
    public void EachTapOnTheMainUnitReplacesTheLineThatIsSpoken() => AtHome((game, home) =>
    {
        for (var line = 0; line < 3; line++)
        {
            game.Tap("stand");
            game.Wait(0.6);
            // The taps come 0.6 seconds apart and a spoken line lasts more than two, so lines that
            // were not cut off would overlap. The filter leaves out looping sound and short
            // effects.
            Assert.Single(game.All<AudioSource>(), source => source is { IsPlaying: true, Clip.Length: > 2, Loop: false });
        }
    });

    [Fact]
    public void TheCountdownsRunOut() => AtHome(
        draft =>
        {
            // One point short of the limit of 53, so that a single recovery fills the gauge. The
            // gold boost has 90 seconds left, and the experience boost ended a millisecond ago,
            // which must hide its panel from the start.
            draft.Player.Stamina = new(52, draft.Now);
            draft.Player.GoldBoostEnd = draft.Now + 90_000;
            draft.Player.ExperienceBoostEnd = draft.Now - 1;
        },
        (game, home) =>
        {
            var purse = home.userCurrencyList;
            Assert.Equal(("52/53", "1,284,500"), (purse.EnergyText.Value, purse.GoldText.Value));
            Assert.Equal((false, ""), (home.expPanel.Owner.IsActive, home.expPanel.titleTxt.Value));
            // Ninety seconds fall to one minute after thirty, and the limit of 31 leaves one
            // second to spare.
            game.WaitUntil(() => home.goldPanel.timerTxt.Value == "00:01:00", seconds: 31);

            game.Tap("EnergyBtn");
            Assert.False(game.Shows("残り"));
            game.Tap("ArenaBtn");
            Assert.True(game.Shows("残り 02:"));

            // This uses up the last minute of the gold boost, so its panel must have closed
            // itself. Stamina fills a little later, after which no remaining time may be shown.
            game.Wait(60);
            Assert.False(home.goldPanel.Owner.IsActive);
            game.WaitForText("53/53", seconds: 100);
            Assert.False(game.Shows("残り"));
        });

    [Fact]
    public void TheHeaderKeepsToItsLimits() => AtHome((game, home) =>
    {
        var purse = home.userCurrencyList;
        var player = home.userInfoPanel;
        purse.SetGold(1_200_000_000);
        purse.SetArenaEnergy(7);
        // The gold text stops at nine digits although more was set. Arena energy of 7 fills the
        // bar to 0.7, so 10 is a full bar.
        Assert.Equal(("999,999,999", 0.7f), (purse.GoldText.Value, purse.ArenaEnBar!.imageBar.Fill));
        // One million is still written out, while 2,500,000 is shortened to thousands.
        Assert.Equal(["1000000", "2500k"], [UserCurrencyList.GetNumStyle(1_000_000), UserCurrencyList.GetNumStyle(2_500_000)]);

        // Two seconds are left and the wait is 2.1, so the counter must stop at zero and hide the
        // rate by itself.
        player.seconds = 2;
        player.expRateObj.SetActive(true);
        game.Wait(2.1);
        Assert.Equal(("00:00:00", false), (player.timerTxt.Value, player.expRateObj.IsActive));

        // The value is read while the finger is down, because the panel is gone once the hold
        // ends.
        game.Hold("userInfoPanel", () => Assert.Equal(ExpNumPanel.Missing, game.Find<ExpNumPanel>()!.expValueTxt.Value));
        Assert.Null(game.Find<ExpNumPanel>());
    });

    [Fact]
    public void TheOtherTimeOfDayCanBeTriedAndGivesWayToTheClock() => AtHome((game, home) =>
    {
        var room = home.bgManager;
        room.testFun();
        game.Wait(1);
        // After one second the change is halfway: the morning is already running and the night
        // above it is partly transparent.
        Assert.True(room.morningBg.IsRunning && room.nightBg is { Alpha: > 0 and < 1, Opaque: false });
        game.Wait(1.1);
        Assert.False(room.nightBg.IsRunning);
        // By now 7.2 seconds have passed since the trial began. The clock says evening, so the
        // night must be back at full strength with its picture loaded, and the morning must have
        // stopped.
        game.Wait(5.1);
        Assert.True(room.nightBg is { Alpha: 1, IsRunning: true } && room.nightBg.Sprite != null && !room.morningBg.IsRunning);
    });

    [Fact]
    public void TheBannersTurnRoundButWaitForAFinger() => AtHome((game, home) =>
    {
        var banners = game.Find<ActivityList>()!;
        var pages = banners.itemList;
        var dots = banners.toggleBtnList;
        Assert.Equal(DataManage.GetInstance().advertServiceDataList.Count - 1, dots.Count);
        // Starts at the second dot and ends with the first, which makes one full round and leaves
        // the first page showing for the steps below.
        foreach (var dot in dots.Skip(1).Append(dots[0])) game.WaitUntil(() => dot.IsOn, seconds: 6);
        Assert.All(pages, page => Assert.Contains(page.data!.imageResourceName, page.icon.Sprite!.Name));

        pages[0].data!.pageJumpType = (AdvertType)14;
        // The hold lasts twice the six seconds allowed for a turn above, so banners that ignored
        // the finger would have moved on.
        game.Hold("uiScrollView", seconds: 12);
        Assert.Same(dots[0], dots.Single(dot => dot.IsOn));

        game.Drag("uiScrollView", new Vector2(100, 0));
        // Dragging to the right from the first page leads to the last, so the row of banners is
        // closed into a ring. The drag must not count as a tap either, which is why home has to be
        // on top afterwards.
        game.WaitUntil(() => dots[^1].IsOn, seconds: 1);
        Assert.Same(home, ViewController.GetInstance().Peek());
    });

    [Fact]
    public void TheRadioSlidesAndCountsTheDraws() => AtHome((game, home) =>
    {
        var menu = home.menuList;
        var player = DataManage.Player;
        player.gachaPt = 550;
        MyPageManager.GetInstance().isOpenMenuList = true;
        game.WaitForControl("gachaBtn");
        // 550 points are worth 5 draws at 100 each, with the remainder dropped, and every ticket
        // adds one more.
        Assert.Equal($"{5 + player.ticketNum}", menu.gachaTips.Owner.GetInTree<Text>()!.Value);
        Assert.True(game.Shows("終電のあとで"));

        game.Tap("unitBtn");
        game.Tap("backBtn");
        var dial = menu.Get<PocketRadio>()!.needle.ScreenRect.Centre;
        // Pulling the needle 120 to the right closes the menu without any button.
        game.Drag(dial, dial + new Vector2(120, 0));
        game.WaitUntil(() => !menu.IsOpen, seconds: 1);

        // This would be more than 21 million draws, so the badge has to stop at 99. It is read
        // with inactive objects included, since the menu that carries it has been closed.
        player.gachaPt = int.MaxValue;
        menu.OpenUnitMenu();
        game.WaitForText($"{DataManage.GetInstance().unitList.Count} / {player.unitGridNum}");
        Assert.Equal("99", menu.gachaTips.Owner.GetInTree<Text>(includeInactive: true)!.Value);
        game.Wait(0.5);
        // Back is pressed more than once to show that home itself stays on the stack and still
        // takes taps.
        for (var press = 0; press < 2; press++) game.PressBack();
        game.Tap("UnitBtn");
        Assert.Same(home, ViewController.GetInstance().Peek());
    });

    [Fact]
    public void AHeldButtonExplainsItselfAndOpensNothing() => AtHome((game, home) =>
    {
        // The tip and the light are checked while the finger is down. Letting go must end both
        // without opening the menu, which a plain tap then does.
        game.Hold("UnitBtn", () => Assert.True(home.Unit_tips.IsRunning && home.Unit_light.IsActive));
        game.Wait(0.5);
        Assert.False(home.unitMenuList.isOpen || home.Unit_tips.IsRunning || home.Unit_light.IsActive);
        game.Tap("UnitBtn");
        Assert.True(home.unitMenuList.isOpen);
    });

    [Fact]
    public void ABellRingsOnlyForMorePresentsThanEverBefore() => AtHome((game, home) =>
    {
        var rung = new List<int>();
        // With 60, 62 and 63 the count passes the highest so far and the bell rings. 61 is lower
        // than 62, and the second 62 only equals it, so both stay silent.
        foreach (var count in (int[])[60, 62, 61, 62, 63])
        {
            home.SetPresentNum(count);
            if (game.All<AudioSource>().Any(source => source.Clip?.Name == "notification")) rung.Add(count);
            // The pause lets the bell end, so that it is not mistaken for one that belongs to the
            // next count.
            game.Wait(3);
        }

        Assert.Equal([60, 62, 63], rung);
    });

    [Fact]
    public void TheSignOfTheTimeSaleStaysAwayUntilItsNextGoods() => AtHome((game, home) =>
    {
        var navigation = MyPageManager.GetInstance();
        // The goods are first two hours old and then one hour old. The second time is later, so
        // the sign must return although it was put away in the first round.
        foreach (var hours in (int[])[2, 1])
        {
            var refreshTime = GlobalManager.GetInstance().NowTotaMilillisecond - hours * 3_600_000L;
            DataManage.GetInstance().discountShopData.readData(new() { ["refreshTime"] = refreshTime });
            EngineEventManager.Post(EngineEventType.MYPAGE_PLAYERMSG_UPDATE);
            Assert.True(home.discShopNewImg.IsRunning);

            // Once the flag is cleared, another update with the same refresh time must not bring
            // the sign back.
            navigation.discountShopIsNew = false;
            EngineEventManager.Post(EngineEventType.MYPAGE_PLAYERMSG_UPDATE);
            Assert.False(home.discShopNewImg.IsRunning || navigation.discountShopIsNew);
        }
    });

    [Fact]
    public void TheNoticesAreUnreadUntilTheirButtonIsPressed() => AtHome((game, home) =>
    {
        game.WaitUntil(() => home.InfoNumText.IsRunning);
        game.Tap("InfoTextBtn");
        game.Tap("CommonWebView/btnClose");
        // Showing home again must not mark notices as unread that have just been opened.
        home.Show();
        game.Wait(1);
        Assert.False(home.InfoNumText.IsRunning);
    });

    [Fact]
    public void TheDaysFirstStartShowsTheNoticesAboveAReopenedScreen() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var now = GlobalManager.GetInstance().NowTotaMilillisecond;
        // With both entries set to the present time, the reloaded scene opens the notices, and the
        // login bonus is not received until they are closed.
        DataManage.GetInstance().greetings.Decode(new() { [Greeting.Notices] = now, [Greeting.BonusCards] = now });
        MyPageManager.GetInstance().uiShowType = UIShowType.Quest;
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
        game.WaitForControl("CommonWebView/btnClose");
        // The screen chosen by uiShowType has reopened as well, so the stack holds more than home
        // and the notices.
        Assert.Equal(3, ViewStackController.GetInstance().pushStack.Count);
        Assert.False(DataManage.GetInstance().isReceivekLoginBonus);
        game.Tap("CommonWebView/btnClose");
        game.WaitUntil(() => DataManage.GetInstance().isReceivekLoginBonus);
    });

    [Fact]
    public void ANewDayRestartsTheGameOnce() => AtHome((game, home) =>
    {
        game.Tap("StoryBtn");
        game.WaitUntil(() => !home.Owner.IsActive);
        game.Wait(2);
        // Ten hours after seven in the evening it is five in the morning, past four o'clock, when
        // a new login day begins.
        game.SkipAhead(TimeSpan.FromHours(10));
        game.PressBack();
        game.Answer("jintiandedenglujianglikelingqu");
        // The restart must lead to an ordinary home screen that has its login bonus, without
        // asking for a further restart.
        game.StartAsReturningPlayer();
        Assert.True(DataManage.GetInstance().isReceivekLoginBonus && MyPageManager.GetInstance().taskIsNew);
        game.WaitForControl("StoryBtn");
    });

    [Fact]
    public void AClockThatIsSetBackBringsNoNewDay() => AtHome((game, home) =>
    {
        game.Tap("StoryBtn");
        game.WaitUntil(() => !home.Owner.IsActive);
        game.Wait(2);
        // The date now differs from that of the last login but lies before it, so a test for mere
        // difference would wrongly find a new day.
        game.SkipAhead(-TimeSpan.FromHours(24));
        game.PressBack();
        game.WaitForControl("StoryBtn");
        Assert.False(game.IsAsked("jintiandedenglujianglikelingqu"));
    });

    [Fact]
    public void APlayerWithoutALoginTimeIsNotToldToRestart() => AtHome((game, home) =>
    {
        // Zero stands for a login time that is not known, and it must not be read as a day long
        // past.
        DataManage.Player.lastLogin = 0;
        home.OpenFirstLoginWebView();
        game.Wait(1);
        Assert.Null(game.Find<MessageBox>());
    });

    [Fact]
    public void TheEventCountShowsAndJoiningTheChatAgainRaisesNoBox() => AtHome((game, home) =>
    {
        home.SetEventNum(2);
        home.JoinChatRoom();
        game.Wait(2);
        Assert.True(home.EventNumText.IsRunning);
        Assert.Null(game.Find<MessageBox>());
    });

    [Fact]
    public void GuildsAreAnnouncedOnceWhenTheyOpen() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var home = game.Find<MyPage>()!;
        // Rank 4 is enough to open the guilds. The first Show after it removes the lock and
        // announces them, and the second must stay silent.
        DataManage.Player.rank = 4;
        home.Show();
        Assert.False(home.guildLock.IsActive);
        game.Answer("guildkaifangle");
        home.Show();
        game.Wait(1);
        Assert.Null(game.Find<MessageBox>());
    });

    [Fact]
    public void GuildsThatOpenedOnTheWayToAGrowthScreenAreAnnouncedWhenItCloses() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Tap("UnitBtn");
        game.Tap("UnitStrengthen");
        game.WaitFor<UnitComposeUI>();
        // The rank rises while another screen covers home, so the announcement has to come from
        // home's return when that screen closes.
        DataManage.Player.rank = 4;
        game.Tap("PanelCont/CloseBtn");
        game.Answer("guildkaifangle");
    });

    [Fact]
    public void AnUntouchedHomeAllocatesNothingWhileItsClocksRunAndItsBannersTurn() => AtHome((game, _) =>
    {
        // An empty energy gauge whose recovery starts now keeps a countdown running during the
        // measurement, once CheckRecovery has taken up the new values.
        DataManage.Player.missionEn = 0;
        DataManage.Player.missionEnLastRecoveryTime = GlobalManager.GetInstance().NowTotaMilillisecond;
        GameTimeManager.GetInstance().CheckRecovery();
        var dots = game.Find<ActivityList>()!.toggleBtnList;
        var clock = game.Find<UserCurrencyList>()!.ApTimeText;
        // One full round of the banners comes first, so that whatever is allocated on their first
        // showing lies outside the measurement.
        game.WaitUntil(() => dots[^1].IsOn, seconds: 60);
        game.WaitUntil(() => dots[0].IsOn);

        // The runtime sometimes allocates a few bytes of its own on this thread. What home allocates would come with every
        // banner, so it is enough that one of three is free of it.
        var time = clock.Value;
        // The first dot is already lit, so the three are measured in the order in which they come
        // up. ToList finishes all the measurements before the assertion looks at them.
        Assert.Contains(0, dots.Take(3).Select(BytesWhileLit).ToList());
        // The zero would prove little if the clocks had stood still, so the text must have changed
        // meanwhile.
        Assert.NotEqual(time, clock.Value);

        long BytesWhileLit(Toggle dot)
        {
            game.WaitUntil(() => dot.IsOn);
            // Read after the dot has lit, which keeps the waiting out of the sum. The counter
            // covers the current thread alone, and the loop steps the host directly to add nothing
            // of its own.
            var before = GC.GetAllocatedBytesForCurrentThread();
            while (dot.IsOn) game.Host.Step();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    });

    private static void AtHome(Action<Journey, MyPage> story) => AtHome(_ => { }, story);

    /// <summary>
    /// The draft is altered before the game starts, so the client receives the values as part of
    /// its normal login.
    /// </summary>
    private static void AtHome(Action<Draft> arrange, Action<Journey, MyPage> story) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, arrange);
        story(game, game.Find<MyPage>()!);
    });
}
