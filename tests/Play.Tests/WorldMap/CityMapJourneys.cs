/*
 * Plays through the city map as a player would: opening districts, choosing tickets, winning
 * quests and coming back. A test prepares the player's progress in the draft given to StartAs,
 * opens the map, and reads the outcome from the screen, from MyPageManager or from the player's
 * data. Tickets turns the open list into short texts that tests can compare. MyPageManager holds
 * the chosen quest, the difficulty and the district still to be opened, so what one screen leaves
 * there steers the next.
 */
namespace Yorunami.Play.Tests;

/// <summary>The map of the city: its districts, the tickets of their quests, and what opens them.</summary>
public sealed class CityMapJourneys
{
    /// <summary>
    /// The last quest of district 1, shown as 1-10. Quest ids count up within a district, so
    /// FirstBoss - 1 leaves just this one to be won.
    /// </summary>
    private const int FirstBoss = 110110;
    private const string HardNews = "gaizhangjiehardmoshiyijingkaifang";

    private static MyPageManager Navigation => MyPageManager.GetInstance();

    [Fact]
    public void TheStubIsTornOffBeforeTheCurtainReachesIt() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenMap();
        game.OpenDistrict(5);
        game.Wait(1);
        // Stub and curtain are looked up before the tap, because the check falls only 0.2 seconds
        // after it.
        var stub = game.WaitFor<Ticket>().stub;
        var cloth = SceneConstant.changePageLoading.curtain.cloth;

        game.Tap("=試着室の雨もよう");
        game.Wait(0.2);

        // The curtain must already be on its way, or the next check would prove nothing. That one
        // compares the curtain's left edge with the stub's right edge: the cloth comes from the
        // right and has not touched the stub yet.
        Assert.True(cloth.Owner.IsActive);
        Assert.True(cloth.ScreenRect.Centre.X - cloth.Width / 2 > stub.ScreenRect.Centre.X + stub.Width / 2);
    });

    [Fact]
    public void TheMapKeepsToTheNormalQuestsOnceThePlayerHasTurnedBackToThem() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.ClearUpTo(FirstBoss));
        game.OpenMap();
        // With the boss of district 1 won, the map picks the hard quests by itself. That makes the
        // later Normal a real choice of the player, which the second opening must respect.
        Assert.Equal(QuestDifficult.Hard, Navigation.currentQuestDifficult);
        Navigation.currentQuestDifficult = QuestDifficult.Normal;

        // The way out is locked while the map shows an opening, so the back key has to wait for
        // the button.
        game.WaitUntil(() => game.CanTap("closeBtn"));
        game.PressBack();
        game.WaitFor<MyPage>();
        game.OpenMap();

        Assert.Equal(QuestDifficult.Normal, Navigation.currentQuestDifficult);
    });

    [Fact]
    public void ABossOpensTheNextDistrictAndTheHardQuestsOfItsOwn() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.ClearUpTo(FirstBoss - 1));
        game.GoToStandby("1-10");
        Assert.True(Navigation.nowQuestIsNew);
        game.Tap("StartBattleBtn");
        game.WinToResult();
        game.Tap("newAreaBtn");

        game.Answer(HardNews);
        var map = game.Find<MapWorldQuestScript>()!;
        game.WaitFor<NewAreaBanner>();
        // While the banner is up, district 2 still counts as unreached and its light has no reach.
        // Both change only when the opening is over, and until then the map cannot be closed.
        Assert.Equal((false, 0), (game.District(2)!.IsReached, map.LightOf(2).Reach));
        Assert.False(game.CanTap("closeBtn"));
        game.WaitUntil(() => game.CanTap("closeBtn"));
        // OpenAreanId names the district that is still to be opened, and 0 means that none is
        // left.
        Assert.Equal((true, 1, 0), (game.District(2)!.IsReached, map.LightOf(2).Reach, Navigation.OpenAreanId));

        game.OpenDistrict(2);
        Assert.Contains("c2", game.ScenesSeen);
        Assert.Equal(["2-1 new"], Tickets(game));
        // Won from the map of district 2, though the quest belongs to the hard list of district 1.
        // The return must therefore lead to the quest's own district and difficulty.
        game.ChooseQuest("1-1", isHard: true);
        game.WinAndReturnToTheMap();

        // The district comes back with its hard list, and the news is not told again.
        game.WaitFor<QuestSelectPanelScript>();
        Assert.Equal(["1-2 new", "1-1"], Tickets(game));
        Assert.True(game.Find<QuestSelectPanelScript>()!.ShowsHard);
        Assert.Null(game.Find<MessageBox>());
    });

    [Fact]
    public void AnOpeningThatWasBrokenOffIsToldAgainAndThenNoMore()
    {
        // The runs share one installation, so what the first run saved, or failed to save, is what
        // the later ones find.
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial, draft => draft.ClearUpTo(FirstBoss));
            game.OpenMap();
            game.ReadsScenes = true;
            game.TapAt(game.District(2)!.Transform.ScreenRect.Centre);
            game.WaitForScene("c2");
            // Quits while the scene is still up, so the opening is not finished and must not count
            // as told.
            game.Host.Quit();
        });
        // Each call starts the game once more, so the order matters: the first run tells the
        // opening to its end, and the second must find it done.
        Assert.Equal(["c2"], Openings());
        Assert.Empty(Openings());

        List<string> Openings()
        {
            List<string> told = [];
            installation.Play(game =>
            {
                game.StartAsReturningPlayer();
                game.OpenMap();
                game.OpenDistrict(2);
                // Copied out of the game, because the list is read after the run has ended.
                told = [.. game.ScenesSeen];
            });
            return told;
        }
    }

    [Fact]
    public void TheLightOnTheTowerComesAndGoesWithTheTower() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Tap("StoryBtn");
        var light = game.WaitFor<MapWorldQuestScript>().beacons;
        game.WaitUntil(() => light.Owner.IsActive);
        // The tower starts at scale 0, stands at 1 a second later, and takes the product of the
        // two map constants while a district is open. The light must have the same scale at all
        // three moments and lie within 0.1 of the tower's place.
        AssertTheyAreAlike(0);

        game.Wait(1);
        AssertTheyAreAlike(1);
        game.OpenDistrict(1);
        game.Wait(1);
        AssertTheyAreAlike(MapWorldQuestScript.iconsize1 * MapWorldQuestScript.mapsize2);

        void AssertTheyAreAlike(float scale)
        {
            var tower = game.District(7)!;
            Assert.Equal((scale, scale), (tower.Transform.LocalScale.X, light.Transform.LocalScale.X));
            Assert.InRange(Vector2.Distance(tower.Place, light.Place), 0, 0.1f);
        }
    });

    [Fact]
    public void ANewPlayerHasOneDistrictAndIsToldWhatOpensTheRest() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.OpenMap();
        game.Tap("MapWorldItem/=すずなり坂");
        game.Answer("quyusuodingzhong");
        game.Tap("BtnGaybar");
        game.Answer("meiyoukaiqi");
        game.Tap("FesStageBtn");
        game.WaitForText("「あったか〜いをもう一度」をクリアすると");
        game.Tap("MessageBox/enterBtn");
        game.Tap("MapWorldItemArena");
        game.WaitFor<Toast>();

        game.OpenDistrict(1);
        // The hard tab has nothing to open yet, so the normal list and the default difficulty must
        // stay as they are.
        game.Tap("hardItemBtn");
        Assert.Equal(["1-1 new"], Tickets(game));
        Assert.Equal(QuestDifficult.Default, Navigation.currentQuestDifficult);
    });

    /// <summary>
    /// Each row leaves different conditions unmet. With 110203 the district's normal quests are
    /// cleared only up to 2-3, and with 110210 all ten are. One hard quest of district 1, 120101,
    /// is enough to drop the demand for the district before. With both conditions met the note is
    /// empty.
    /// </summary>
    [Theory]
    [InlineData(110203, 0, "ぜんぶのクリアと、\n前の街区のハードが先です")]
    [InlineData(110210, 0, "前の街区のハードが先です")]
    [InlineData(110203, 120101, "ぜんぶクリアすると開きます")]
    [InlineData(110210, 120101, "")]
    public void ADistrictNamesAllThatItsHardQuestsStillWaitFor(int normal, int hard, string note) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft =>
        {
            draft.ClearUpTo(normal);
            // A 0 stands for no hard quest cleared at all, so the draft is left alone.
            if (hard != 0) draft.ClearUpTo(hard);
        });
        game.OpenMap();
        game.OpenDistrict(2);
        Assert.Equal(note, game.WaitFor<QuestSelectPanelScript>().hardNote.Value);
    });

    /// <summary>
    /// CLEAR does not mean finished: after 110103 seven quests of district 1 are still to be won,
    /// and it is CLEAR. HARD marks open hard quests with some left, so 120101 leaves district 1 at
    /// HARD and 120110 turns it to CLEAR. The news names a district whose hard quests are open with
    /// none won yet: it is 1 after 110110, and empty once 120101 is cleared.
    /// </summary>
    [Theory]
    [InlineData(110103, 0, "CLEAR LOCK LOCK", "")]
    [InlineData(110110, 0, "HARD NEW LOCK", "1")]
    [InlineData(110201, 120101, "HARD CLEAR LOCK", "")]
    [InlineData(110210, 0, "HARD CLEAR NEW", "1")]
    [InlineData(110301, 120110, "CLEAR HARD CLEAR", "2")]
    [InlineData(110710, 120709, "CLEAR CLEAR CLEAR CLEAR CLEAR CLEAR NORMAL", "")]
    [InlineData(110710, 120710, "CLEAR CLEAR CLEAR CLEAR CLEAR CLEAR CLEAR", "")]
    public void EachDistrictShowsHowFarThePlayerIs(int normal, int hard, string states, string news) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft =>
        {
            draft.ClearUpTo(normal);
            if (hard != 0) draft.ClearUpTo(hard);
        });
        game.OpenMap();
        // Only as many districts are compared as the row names, which is three in the shorter
        // rows.
        Assert.StartsWith(states, string.Join(' ', Enumerable.Range(1, 7).Select(each => game.District(each)!.Standing.State)));
        Assert.Equal(news, DataManage.Player.OpenedHardQuests.Trim(','));
    });

    [Fact]
    public void OnAnotherDeviceHardQuestsThatHaveLongBeenOpenAreNoNews() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial, draft => draft.ClearUpTo(110210));
        game.OpenMap();
        Assert.Equal(",1,", DataManage.Player.OpenedHardQuests);

        // Emptying the preference and restarting imitates a device with no record of its own. The
        // same progress that gave ",1," before must now give no news.
        Preferences.SetText("OPENED_HARD_QUESTS", "");
        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        game.OpenMap();
        Assert.Equal("", DataManage.Player.OpenedHardQuests);
    });

    [Fact]
    public void AListIsWholeAndAtItsTopHoweverFastItIsChanged() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenMap();
        game.OpenDistrict(2);
        game.Tap("normalItemBtn");
        game.Wait(1);
        // Taken while the list is unscrolled. The list is then scrolled down to 2-1, so a position
        // carried over to the new list would be noticed.
        var top = game.Find<QuestSelectItemScript>()!.Transform.Position;
        game.ScrollTo("Grid/=2-1");
        // The tabs are tapped without a pause, so a list may be replaced while it is still being
        // filled. The last tap decides, and the rows must be the hard ones without leftovers or
        // gaps.
        foreach (var tab in (string[])["hardItemBtn", "normalItemBtn", "hardItemBtn"]) game.TapAtOnce(tab);

        Assert.Equal(["2-5 new", "2-4", "2-3", "2-2", "2-1"], Tickets(game));
        Assert.Equal(top, game.Find<QuestSelectItemScript>()!.Transform.Position);
    });

    [Fact]
    public void EveryDistrictComesBesideItsTicketsAndStaysThere() => Journey.Play(game =>
    {
        game.StartAs(Prepared.Full);
        game.OpenMap();
        for (var chapter = 1; chapter <= 7; chapter++)
        {
            game.OpenDistrict(chapter);
            game.Wait(2);
            // The place on the screen is the same for all seven districts, with 2 units of
            // tolerance, and it must still hold two seconds after the opening.
            Assert.InRange(Vector2.Distance(new Vector2(296, 210), game.District(chapter)!.Transform.ScreenRect.Centre), 0, 2);
        }

        Assert.Equal(new Vector2(-835, 308), MapWorldQuestScript.FocusOf(new Vector2(1000, -400)));
        // The extra taps come when the map is already zooming out, and they must not close it as
        // well.
        game.Tap("zoomOutBtn", times: 3);
        game.Wait(3);
        Assert.NotNull(game.Find<MapWorldQuestScript>());
    });

    /// <summary>
    /// The pair marks the border: the ticket of 5-3 opens with 9 stamina and is refused with 8.
    /// </summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(8, false)]
    public void ATicketNeedsItsStamina(int stamina, bool opens) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft => draft.Player.Stamina = new(stamina, draft.Now));
        game.GoToStandby("5-3");
        game.Wait(3);
        // A refused ticket must leave no selected quest behind, so both values have to agree.
        Assert.Equal((opens, opens), (game.Find<StandbyUI>() != null, Navigation.selectQuest is not null));
        Assert.False(Navigation.nowQuestIsNew);
        if (opens) return;

        game.Answer("huifuapqueren", "cancelBtn");
        // The offer was declined, so the callback for restored stamina is called by hand to see
        // its message.
        game.Find<QuestSelectItemScript>()!.ResumeAPCallBack();
        game.WaitForText("行動力を回復しました。");
    });

    /// <summary>
    /// District 8 lies beyond the seven on the map, so it has nothing to show. District 5 exists,
    /// but there the map is closed while the banner is up. Either way the pending opening must come
    /// down to 0 and the districts must open again.
    /// </summary>
    [Theory]
    [InlineData(8, false)]
    [InlineData(5, true)]
    public void AnOpeningThatCannotBeShownLocksNobodyOut(int area, bool mapCloses) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        Navigation.OpenAreanId = area;
        game.Tap("StoryBtn");
        if (mapCloses)
        {
            game.WaitFor<NewAreaBanner>();
            game.Find<MapWorldQuestScript>()!.closeHandle();
            game.OpenMap();
        }

        game.WaitUntil(() => Navigation.OpenAreanId == 0);
        game.OpenDistrict(5);
    });

    [Fact]
    public void TheTutorialHearsOnceThatTheMapIsReadyAndFindsItsWay() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var signals = new List<bool>();
        // Listening starts before the map is opened, so that an early signal is not missed. The
        // flag is read at the moment of the signal, since it may change later.
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.OnViewShow, e =>
        {
            if (e.eventParams is MapWorldQuestScript map) signals.Add(map.isShowMapAm);
        });
        game.Tap("StoryBtn");
        game.WaitUntil(() => signals.Count > 0);
        // These objects are looked up by path, so renaming or moving one of them in the map breaks
        // this check.
        Assert.All(
            ["FesStageBtn/btnMask/btnMask/back", "FesStageBtn/btnMask/lock", "FesStageBtn/btnMask/cricle", "newArea/icon",
             "ScrollView/ItemContainer/BtnGaybar", "ScrollView/ItemContainer/arena/8",
             "ScrollView/ItemContainer/MapWorldItem/offset/Top/Arrow"],
            path => Assert.NotNull(At(path)));

        At("ScrollView/ItemContainer/MapWorldItem")!.Get<Button>()!.Clicked.Invoke();
        game.WaitFor<QuestSelectItemScript>();
        At("QuestSelectPanel/ScrollView/Grid/QuestSelectItem")!.Get<QuestSelectItemScript>()!.ClickThis();
        game.WaitForControl("StartBattleBtn");
        Assert.Equal(110101, Navigation.selectQuest!.id);
        game.PressBack();
        game.ZoomOut();
        // Checked only at the end, so that a second signal during the quest, the way back or the
        // zooming out would be caught.
        Assert.Equal([false], signals);

        static SceneObject? At(string path) => SceneConstant.UIContainer.Find("MapWorldQuest/" + path);
    });

    // The tickets of the open district from the top, such as "1-2 new".
    private static List<string> Tickets(Journey game)
    {
        // Gives the list time to fill and settle before its rows are read.
        game.Wait(1.5);
        return
        [
            .. from row in game.All<QuestSelectItemScript>()
               let number = row.Owner.GetInTree<Ticket>()!.Owner.GetInTree<Text>()!.Value
               select row.itemStatus == QuestSelectItemStatus.ISNEW ? number + " new" : number,
        ];
    }
}
