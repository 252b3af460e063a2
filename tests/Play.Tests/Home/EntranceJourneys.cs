/*
 * Checks which views open when a player leaves home by a button or banner, or when the main scene
 * loads with a request in `MyPageManager.uiShowType`. Taps go through the `Journey`, while
 * `TapBanner` rewrites the banners' data and `ComeHome` stores the request and reloads the scene.
 * `WaitForViews` then compares the names on the view stack with those expected. The stack, the
 * manager and the event manager are singletons, which the tests also read directly to see what is
 * hidden or still pending.
 */
namespace Yorunami.Play.Tests;

/// <summary>
/// The ways from the home screen to all others: by its buttons, menus and banners, and back to the screen where a battle began.
/// </summary>
public sealed class EntranceJourneys
{
    /// <summary>
    /// The first string is split at spaces and tapped from left to right. "MenuBtn unitBtn
    /// unitJXBtn" is therefore three taps, and only the view after the last one is awaited.
    /// </summary>
    [Theory]
    [InlineData("GachaBtn", "GachaUI")]
    [InlineData("ShopBtn", "shopPanel")]
    [InlineData("DiscShop", "shopPanel")]
    [InlineData("TaskBtn", "Mission")]
    [InlineData("PresentBtn", "PresentBox")]
    [InlineData("FriendBtn", "FriendPanel")]
    [InlineData("side/guildBtn", "Guild")]
    [InlineData("BattleBtn", "BattleModelSelectedUI")]
    [InlineData("EventTextBtn", "CommonWebView")]
    [InlineData("plate", "UnitAttributeUI")]
    [InlineData("UnitBtn UnitTeam", "UnitTeamUI")]
    [InlineData("UnitBtn UnitStrengthen", "UnitComposeUI")]
    [InlineData("MenuBtn unitBtn unitJXBtn", "UnitAwakeUI")]
    [InlineData("MenuBtn storyBtn", "StoryLog")]
    [InlineData("MenuBtn nowPlaying MessageBox/enterBtn", "MusicPanel")]
    public void AButtonOpensItsScreen(string taps, string screen) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        foreach (var control in taps.Split(' ')) game.Tap(control);
        WaitForViews(game, screen);
    });

    /// <summary>
    /// The second value becomes the banner's target. "no number" checks that a shop banner still
    /// opens the shop when its target cannot be read as a number.
    /// </summary>
    [Theory]
    [InlineData(AdvertType.GACHA_REEL, "", "GachaUI")]
    [InlineData(AdvertType.SHOP_SALE, "no number", "shopPanel")]
    [InlineData(AdvertType.EVENT, "1", "MapSpecialQuest")]
    [InlineData(AdvertType.WEB_VIEW, "pages/help-units.html", "CommonWebView")]
    [InlineData(AdvertType.ARENA, "", "BattleModelSelectedUI ArenaStandbyUI")]
    public void ABannerOpensWhatItAdvertises(AdvertType type, string target, string screens) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        TapBanner(game, type, target);
        WaitForViews(game, screens);
    });

    /// <summary>
    /// The views are listed from the lowest up, as "MapWorldQuest MapSpecialQuest" for a special
    /// map. The last case expects none, so its wait is met at once and the assertion on the request
    /// decides.
    /// </summary>
    [Theory]
    [InlineData(UIShowType.Quest, "MapWorldQuest")]
    [InlineData(UIShowType.SpecialMap, "MapWorldQuest MapSpecialQuest")]
    [InlineData(UIShowType.Disc, "shopPanel")]
    [InlineData(UIShowType.Gacha, "GachaUI")]
    [InlineData(UIShowType.Arena, "BattleModelSelectedUI ArenaStandbyUI")]
    [InlineData(UIShowType.PVP2V2, "BattleModelSelectedUI PVPUI2v2StandbyUI")]
    [InlineData(UIShowType.UnitCompose, "UnitComposeUI")]
    [InlineData((UIShowType)15, "")]
    public void AFreshHomeReopensTheScreenThatWasAskedFor(UIShowType request, string screens) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        ComeHome(game, request);
        WaitForViews(game, screens);
        // Home must reset the request once it is served, or the next load of the main scene would
        // open the same screen again.
        Assert.Equal(UIShowType.MyPage, MyPageManager.GetInstance().uiShowType);
    });

    /// <summary>
    /// The targets "2", "" and "0" follow no pattern that matches the tabs, so a choice made by
    /// target instead of type would show up here.
    /// </summary>
    [Theory]
    [InlineData(AdvertType.GACHA_CRYSTAL, "2", "CrystalBtn")]
    [InlineData(AdvertType.GACHA_POINT, "", "CommonBtn")]
    [InlineData(AdvertType.GACHA_REEL, "0", "MemoryBtn")]
    public void AGachaBannerChoosesItsTabByItsKindAlone(AdvertType type, string target, string tab) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        TapBanner(game, type, target);
        game.WaitForControl(tab);
        var gacha = game.Find<GachaUI>()!;
        // `Single` throws unless exactly one of the three tabs is on, so two lit tabs fail as well
        // as none.
        Assert.Equal(tab, new[] { gacha.CrystalBtn, gacha.CommonBtn, gacha.MemoryBtn }.Single(key => key.IsOn).Owner.Name);
    });

    [Fact]
    public void EveryWayIntoTheShopAndTheSpecialMapBeginsAtItsTab() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // These are only stored here. Each runs inside `Visit`, which first makes sure that home
        // is in front.
        Action[] ways =
        [
            () => game.Tap("ShopBtn"), () => game.Tap("OpenShopBtn"), () => TapBanner(game, AdvertType.SHOP_SALE, "3"),
            () => TapBanner(game, AdvertType.SHOP_DROP_EVENT, "999"),
        ];
        // `ToList` makes the four visits now and in order. Without it, each later use of `tabs`
        // would walk through the shop again.
        var tabs = ways.Select(way => Visit<ShopPanelScript, int>(way, shop => shop.selectIndex)).ToList();
        // `Distinct` drops repeats, so the two sides are equal only if no tab occurs twice: 0, 1,
        // 0, 3 would become 0, 1, 3 and fail.
        Assert.Equal(tabs.Distinct(), tabs);
        // The first way is taken again after the others, to show that the shop does not open at
        // the tab seen last.
        Assert.Equal(tabs[0], Visit<ShopPanelScript, int>(ways[0], shop => shop.selectIndex));
        Assert.True(Visit<MapSpecialQuest, bool>(
            () => TapBanner(game, AdvertType.EVENT, "1"), map => map.specialMapListPanel.Owner.IsActive));

        // Goes from home into a view and back. The value is read before `Close`, while the view is
        // still open, and the wait after it lets home return before the next way is tried.
        TSeen Visit<TView, TSeen>(Action way, Func<TView, TSeen> look) where TView : GameView
        {
            game.WaitForControl("StoryBtn");
            way();
            var view = game.WaitFor<TView>();
            game.Wait(2);
            var seen = look(view);
            view.Close();
            game.Wait(2);
            return seen;
        }
    });

    [Theory]
    [InlineData(UIShowType.UnitBeforeBattleTeam, "MapWorldQuest StandbyUI")]
    [InlineData(UIShowType.SpecialQuest, "MapWorldQuest MapSpecialQuest StandbyUI")]
    public void ARetryOpensTheScreensOnTheWayToTheQuestAndShowsOnlyTheLast(UIShowType request, string screens) =>
        Journey.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            var navigation = MyPageManager.GetInstance();
            // The standby screen needs a quest to prepare for, so the choice is made before home
            // is loaded with the request.
            navigation.Chosen = ChosenStoryQuest.Of(MasterDataManage.All<MQuest>().First());
            var home = ComeHome(game, request);
            WaitForViews(game, screens);
            // Walks from the top view down. For "MapWorldQuest StandbyUI" it expects StandbyUI
            // first, and closing that must bring MapWorldQuest into sight.
            foreach (var screen in screens.Split(' ').Reverse())
            {
                game.Wait(3);
                // `Single` covers the whole stack, so a lower view that is left active fails the
                // test even if the right one is on top.
                var shown = Assert.Single(ViewStackController.GetInstance().pushStack.TopDown(), view => view.Owner.IsActive);
                Assert.Equal(screen, shown.Owner.Name);
                shown.Close();
            }
            game.WaitForControl("StoryBtn");
            Assert.True(home.Owner.IsActive);
        });

    [Fact]
    public void TheRequestForTheUnitsOpensTheirMenu() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        ComeHome(game, UIShowType.Unit);
        // "UnitBtn" is not tapped first, so this control can be reached only if the request has
        // opened the menu.
        game.Tap("UnitTeam");
        WaitForViews(game, "UnitTeamUI");
    });

    [Fact]
    public void ARequestThatTheReopenedScreenLeavesStaysForTheNextBattle() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var navigation = MyPageManager.GetInstance();
        // The old home is remembered before the reload, so that the listener can tell it from the
        // new one.
        var old = game.Find<MyPage>();

        // As the map opens it hides home, which posts this event. So the new request comes while home still serves the old one.
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.HIDE_TIPS, _ =>
        {
            if (!ReferenceEquals(navigation.myPageUI, old)) navigation.uiShowType = UIShowType.RaidWorldMap;
        });
        ComeHome(game, UIShowType.Quest);
        // Home must not clear a request that is no longer the one it served. Here Quest opens the
        // map, RaidWorldMap arrives meanwhile, and the reset has to leave it alone.
        Assert.Equal(UIShowType.RaidWorldMap, navigation.uiShowType);
    });

    [Fact]
    public void HomeStaysInSightWhenTheMapOfARaidClosesAtOnce() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var home = ComeHome(game, UIShowType.RaidWorldMap);
        Assert.False(home.Owner.IsActive);
        game.Wait(1);
        // The music shows that the raid map was really entered before it is closed.
        Assert.Equal("world-map", SoundControll.GetInstance().Music?.Clip?.Name);
        // Closes whatever lies on the stack besides home, which must then become visible again.
        foreach (var view in ViewStackController.GetInstance().pushStack.TopDown().Where(view => view != home)) view.Close();
        game.Wait(3);
        Assert.True(home.Owner.IsActive);
    });

    [Fact]
    public void WhatIsLockedSaysWhenItOpens() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var home = game.Find<MyPage>()!;
        Assert.True(home.BattleBtnMask.IsActive && home.guildLock.IsActive);
        // The battle button and the arena banner lead to the same locked place but must give
        // different words, so each is checked by itself.
        ExpectBox(() => game.Tap("BattleBtn"), "ランク6で開きます");
        ExpectBox(() => game.Tap("side/guildBtn"), "ギルドはランク4で開きます");
        ExpectBox(() => TapBanner(game, AdvertType.ARENA), "アリーナはランク6で開きます");
        ExpectBox(() => TapBanner(game, AdvertType.EVENT), "「あったか〜いをもう一度」をクリアすると");

        void ExpectBox(Action tap, string words)
        {
            tap();
            game.WaitForText(words);
            game.Tap("MessageBox/enterBtn");
            // The next check starts only when these words are gone, so that its tap does not meet
            // the old box.
            game.WaitUntil(() => !game.Shows(words));
        }
    });

    [Fact]
    public void TheTutorialFindsItsControls() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var content = SceneConstant.UIContainer.Find("MyPagePanel/Content")!;
        string[] buttons =
        [
            "Left_Bottom/BattleBtn", "Left_Bottom/StoryBtn", "UnitBtn", "GachaBtn", "TaskBtn",
            "UnitMenuList/UnitylBtn", "UnitMenuList/UnitTeam", "UnitMenuList/UnitStrengthen",
        ];
        // The controls are looked up by path, so renaming or moving one of these objects makes
        // `Find` return null and fails here.
        Assert.All(buttons, path => Assert.NotNull(content.Find(path)?.Get<Button>()));
        Assert.NotNull(content.Find("Left_Bottom/BattleBtn")!.Get<GameImage>());
        // The prefix already ends in "btnMask/", so the first path is
        // "Left_Bottom/BattleBtn/btnMask/btnMask/back", with one mask object inside another.
        Assert.All(
            ["btnMask/back", "lock", "cricle"],
            part => Assert.NotNull(content.Find("Left_Bottom/BattleBtn/btnMask/" + part)?.Get<Image>()));

        var menu = game.Find<MyPage>()!.unitMenuList;
        var sizes = new List<float>();
        // Notes the width of the menu at the moment of each event. Expecting just one entry of 1
        // means that three taps post the event once, and only when the menu has its full size.
        EngineEventManager.GetInstance().AddEventListener(
            EngineEventType.TutorialWaitSomeThing, _ => sizes.Add(menu.Transform.LocalScale.X));
        game.Tap("UnitBtn", times: 3);
        game.Wait(1);
        Assert.Equal([1], sizes);
    });

    private static void TapBanner(Journey game, AdvertType type, string target = "")
    {
        var banners = game.Find<ActivityList>()!;
        banners.uiTimer.RePlay();

        // While the banners slide, the finger might meet the gap between two of them.
        game.Wait(0.6);
        // Every page gets the same type and target, so it does not matter which of them is in the
        // middle when the tap lands.
        foreach (var page in banners.itemList)
        {
            page.data!.pageJumpType = type;
            page.data.additionalResources = target;
        }

        game.TapAt(banners.uiScrollView.Transform.ScreenRect.Centre);
    }

    /// <summary>
    /// Loads the main scene with `request` pending and returns the new home. The request is set
    /// first because the new home reads it as it starts. The old page is kept for comparison, since
    /// waiting for just any home would end at once.
    /// </summary>
    private static MyPage ComeHome(Journey game, UIShowType request)
    {
        var navigation = MyPageManager.GetInstance();
        var old = game.Find<MyPage>();
        navigation.uiShowType = request;
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
        game.WaitUntil(() => !ReferenceEquals(navigation.myPageUI, old));
        return navigation.myPageUI!;
    }

    private static void WaitForViews(Journey game, string names)
    {
        var wanted = names.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Other open views are ignored, but order and number count. With "A B" wanted, a stack of
        // Home, A, B passes, while B, A or A, A, B does not.
        game.WaitUntil(() => OpenViews().Where(wanted.Contains).SequenceEqual(wanted), what: names);
    }

    // The names of all open views from the lowest on, each followed by those of its child views.
    private static IEnumerable<string> OpenViews() => ViewStackController.GetInstance().pushStack.TopDown().Reverse()
        .SelectMany(view => view.childViewStack.TopDown().Prepend(view)).Select(view => view.Owner.Name);
}
