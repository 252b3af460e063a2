/*
 * Drives the unit page, its shelves and the encyclopedia through a running game, tapping controls
 * by name and comparing what the page shows with the shared DataManage store. Each test hands its
 * body to Journey.Play and starts at a named stop, which decides what the player holds and where
 * the game stands. Screen finds the page that is open, and Icon waits until the shelves are built
 * before it looks up a unit's icon. A sale or a purchase rebuilds the shelves, so the tests wait
 * for that to finish before they count units.
 */
namespace Yorunami.Play.Tests;

/// <summary>A unit's page, the shelves with all units, and the encyclopedia.</summary>
public sealed class UnitDetailJourneys
{
    private static DataManage Store => DataManage.GetInstance();

    [Fact]
    public void AUnitIsLockedFeaturedAndSoldAndTheShelvesFollow() => Journey.Play(game =>
    {
        game.StartAt("unit-list");
        var screen = Screen(game);
        // Taken before the sale, because the page turns to the main unit once the shown unit is
        // gone.
        var oldMain = DataManage.Player.mainUnitId;
        game.Tap("item_9");
        game.Tap("closerBtn");
        var unit = screen.oldData!;

        game.Tap("unLockBtn");
        game.Answer("gaimoliyishuodin");
        Assert.True(Icon(game, unit) is { isSel: true, isLock.ActiveSelf: true });
        game.TapAt(screen.unitModelCont.sellBtn.Transform.ScreenRect.Centre);
        Assert.Equal(LanguageManager.Get("unitLockedNotForSale"), Toast.Current?.words.Value);
        game.Tap("lockBtn");
        game.Answer("gaimoliyijiechushuding");

        // An update with another cause repeats no message.
        Store.UpDataUnitData(Store.GetUserUnitData(unit.unitId), isRefreshShow: true);
        // Gives a message time to appear; without the pause the next check could pass too early.
        game.Wait(0.5);
        Assert.Null(game.Find<MessageBox>());

        var gold = DataManage.Player.gold;
        var count = Store.unitList.Count;
        game.Tap("sellBtn");
        // The first question is cancelled and the second confirmed, so the count below must fall
        // by exactly one, and a cancel that sold would show.
        game.Answer("shifouchushougaimoling", "cancelBtn");
        game.Tap("sellBtn");
        game.Answer("shifouchushougaimoling");
        game.WaitUntil(() => screen.oldData!.unitId == oldMain && screen.listIsInitComplete);
        Assert.Equal((gold + unit.mUnitRarity!.sellPrice, count - 1), (DataManage.Player.gold, screen.unitList.Units.Count()));
        Assert.True(game.Shows($"{count - 1}/100"));

        game.Tap("shelvesBtn");
        game.Tap("item_1");
        game.Tap("closerBtn");
        game.Tap("sellBtn");
        // This unit meets a message about where it is in use instead of the sale question, so it
        // is still held and can be put on top below.
        game.WaitForText(LanguageManager.Get("unitzaibianduizhong"));
        game.WaitForText("クエスト・対バン・アリーナ");
        game.Tap("enterBtn");
        game.Tap("noTopBtn");
        game.Answer("yibieseziwezhumoling");
        Assert.Equal(screen.unitList.itemList[0], Icon(game, screen.oldData));
        // Single fails both when no icon carries the top mark and when the former main unit has
        // kept its own.
        Assert.Equal(screen.oldData!.unitId, Assert.Single(screen.unitList.itemList, item => item.isTop!.ActiveSelf).unitId);
    });

    [Fact]
    public void AfterASaleTheShelvesAreWhereTheyWere() => Journey.Play(game =>
    {
        game.StartAt("unit-list", stop => stop.As(Prepared.Full));
        var screen = Screen(game);
        var count = Store.unitList.Count;
        screen.unitList.Centre(screen.unitList.Units.ElementAt(60));
        // Read after centring and before the sale, as the place to which the rebuilt shelves must
        // return.
        var place = screen.unitList.scrollRect.Value.Y;
        game.Tap("item_60");
        game.Tap("closerBtn");
        game.Tap("sellBtn");
        game.Answer("shifouchushougaimoling");
        game.WaitUntil(() => screen.listIsInitComplete && screen.unitList.Units.Count() == count - 1);

        game.Tap("shelvesBtn");
        game.WaitForControl("closerBtn");

        // One unit fewer may shift the scroll value slightly, hence the narrow band instead of
        // equality.
        Assert.InRange(screen.unitList.scrollRect.Value.Y, place - 0.1f, place + 0.1f);
    });

    [Fact]
    public void ADoubleTapOnTheLockLocksOnce() => Journey.Play(game =>
    {
        game.StartAt("unit-detail");

        game.Tap("unLockBtn", times: 2);
        game.Answer("gaimoliyishuodin");

        Assert.Single(game.Line.Requests, request => request.Path == ApiPaths.UNIT_LOCKUNIT);
    });

    [Fact]
    public void ARefusedSaleLeavesTheUnitAndTheButton() => Journey.Play(game =>
    {
        game.StartAt("unit-sell");
        var unitId = Screen(game).oldData!.unitId;
        // The unit joins a band after the sell page has opened, so the page still offers the sale
        // and the refusal arrives as message 943.
        game.Arrange(draft => draft.FormBand([draft.Player.Units[0], draft.Player.Unit(unitId)]));

        game.Tap("enterBtn");
        game.Answer("943");

        Assert.Equal((unitId, true), (Screen(game).oldData!.unitId, Screen(game).unitModelCont.sellBtn.Interactable));
    });

    [Fact]
    public void RoomIsBoughtFromTheShelves() => Journey.Play(game =>
    {
        game.StartAt("unit-list");
        var list = Screen(game).unitList;
        list.scrollRect.ScrollTo(Axis.Vertical, 0);

        // With 100 places the icons run from item_0 to item_99, so item_100 is the button that
        // buys room. Five more places move it to item_105.
        game.Tap("item_100");
        game.Tap("enterBtn");
        game.WaitForText("105");
        game.Tap("enterBtn");

        game.WaitUntil(() => !list.IsBuilding);
        // The first icon stays out of reach, which shows that the rebuilt list has not jumped back
        // to its top.
        Assert.False(game.CanTap("item_0"));
        Assert.Equal(("item_105", "35/105"), (list.AddUnitBoxBtn!.Owner.Name, list.numTxt!.Value));
    });

    [Fact]
    public void APageThatIsReopenedAtOnceShowsTheNewUnitAndKeepsTheShelvesOrder() => Journey.Play(game =>
    {
        game.StartAt("unit-list");
        var screen = Screen(game);
        game.Tap("filters/wind");
        game.Tap("sortBtn");
        Assert.All(screen.unitList.Units, unit => Assert.Equal(EElementalType.wind, unit.elementalType));
        game.Tap("item_2");
        game.PressBack();
        game.WaitForControl("UnitBtn");

        var other = Store.unitList[^1];
        other.isNew = true;
        UnitAttributeMiniUI.OpenFor(other);
        game.Tap("ChangePanelBtn");
        game.WaitForControl("sellBtn");

        Assert.Same(screen, Screen(game));
        // The room journey counts 35 units at this same stop, so the wind filter has been dropped,
        // while sort index 1 has outlived the reopening.
        Assert.Equal((other.unitId, 35, 1), (screen.oldData!.unitId, screen.unitList.Units.Count(), screen.unitList.sortIndex));
        Assert.True(Icon(game, other) is { Owner.IsActive: true, isNewIcon.ActiveSelf: false } && game.Shows("レベル順"));

        // The popup beneath learns that its unit has gone.
        game.Tap("sellBtn");
        game.Answer("shifouchushougaimoling");
        game.WaitUntil(() => screen.oldData.IsMainUnit && screen.listIsInitComplete);
        game.Tap("CloseBtn");
        // The popup still holds the sold unit, so the same button now brings a message instead of
        // the page, and answering it closes the popup.
        game.Tap("ChangePanelBtn");
        game.Answer("benmolinyibeifangsheng");
        game.WaitUntil(() => game.Find<UnitAttributeMiniUI>() == null);
    });

    [Theory]
    [InlineData("editBtn")]
    [InlineData("discBtn", "ImageDisk1")]
    public void ThePopupLeadsToTheUnitsDiscs(params string[] taps) => Journey.Play(game =>
    {
        game.StartAt("unit-list");
        game.PressBack();
        game.WaitForControl("UnitBtn");
        var unit = Store.unitList[^1];
        UnitAttributeMiniUI.OpenFor(unit);

        foreach (var tap in taps) game.Tap(tap);

        game.WaitForControl("Disc/EditBtn");
        Assert.Equal(unit.unitId, Screen(game).oldData!.unitId);
    });

    [Fact]
    public void TheDiscPanelComesAndGoesAndItsChangesShow() => Journey.Play(game =>
    {
        game.StartAt("unit-detail-discs");
        var screen = Screen(game);
        var signals = 0;
        screen.Listen(EngineEventType.TutorialWaitSomeThing, e =>
        {
            // The event can be posted for other senders, so it counts only when it carries this
            // very page.
            if (ReferenceEquals(e.eventParams, screen)) signals++;
        });

        game.Tap("EditBtn");
        game.WaitUntil(() => signals == 1);
        Assert.False(game.CanTap("sortBtn") || screen.skillBar.skill02!.IsNullData());
        // Emptied while the panel is open, so the second skill, filled a moment ago, can be empty
        // afterwards only if the page reads the store again on return.
        Store.discList = [];
        game.PressBack();
        game.WaitForControl("EditBtn");

        Assert.True(screen.skillBar.skill02!.IsNullData());
        Assert.False(screen.discPanel!.Owner.ActiveSelf);
    });

    [Fact]
    public void TheEncyclopediaLeadsFromFormToFormAndKnowsWhatWasHeld() => Journey.Play(game =>
    {
        game.StartAt("unit-list");
        game.Tap("tujianBtn");
        game.Tap("tabs/water");
        var index = game.Find<UnitIndexPanelScript>()!;
        var entries = index.unitClassList[1];
        // The lists of the elements together must add up to the full number of units in the index.
        Assert.Equal(Store.unitIndexNum, index.unitClassList.Sum(units => units.Count));
        // False sorts before true, so units that can still evolve come first and final forms,
        // whose next id is 0, come last; stars and then id settle the rest.
        Assert.Equal(entries.OrderBy(unit => (unit.mUnitIdAfterEvolution == 0, unit.StarLevel, unit.id)), entries);

        game.Tap($"item_{entries.FindIndex(unit => unit.id == BattleSetUp.Minamo)}");
        Assert.Equal(("ミナモ", 70, false), (index.data!.name, index.data.lv, index.sheet.neverHeld.ActiveSelf));
        Assert.Empty(index.data.GetDiscs());
        game.Tap("nextBtn");
        game.Tap("nextBtn");
        game.Wait(1);

        // Two steps on from the held form, the mark must have moved along with the page and left
        // no second icon marked.
        var marked = Assert.Single(index.unitList.itemList, item => item.isUseing!.ActiveSelf);
        Assert.Equal("銀河線のミナモ", marked.data!.name);
        Assert.True(marked.IsMasked && index.sheet.neverHeld.ActiveSelf);
        // A form never held is masked but can still be opened, and the last form has no next one.
        Assert.True(game.CanTap(marked.Owner.Name) && !game.CanTap("nextBtn"));

        game.PressBack();
        game.Tap("tujianBtn");
        game.WaitForControl("tabs/water");
        Assert.Equal((0, EElementalType.fire), (index.selectedIndex, index.data.elementalType));
    });

    private static UnitAttributeUI Screen(Journey game) => game.Find<UnitAttributeUI>()!;

    private static UnitItem Icon(Journey game, UserUnitData? unit)
    {
        // While the shelves are being built the icon may not exist yet, and the result is returned
        // as if it were never null.
        game.WaitUntil(() => Screen(game).listIsInitComplete);
        return Screen(game).unitList.ItemOf(unit)!;
    }
}
