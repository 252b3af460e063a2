/*
 * Plays the screens for enhancing, evolving and awakening units on prepared accounts, and holds
 * what a screen promises against what the client's store has afterwards. Enhance, Evolve and
 * Awaken each play one screen once; the last two end in Confirm, which answers the question, and
 * SitThrough, which watches the show. A preview and its price have to be read before the
 * confirming tap, for the screen moves on with it. Other journeys open one screen at a named stop,
 * if need be with changed belongings, and check a rule of it.
 */
using static Yorunami.Tour.GrowthStops;

namespace Yorunami.Play.Tests;

/// <summary>The screens on which units are strengthened, evolved and awakened.</summary>
public sealed class GrowthJourneys
{
    /// <summary>
    /// Master ids, which name a kind of unit. They go with mUnitId and MasterId, while Owned takes
    /// the unitId of a single unit.
    /// </summary>
    private const int ThreeStars = 101111, FireFeast = 100211, WaterFeast = 200211, Minamo = 200711;

    private static DataManage Store => DataManage.GetInstance();

    [Fact]
    public void AUnitOfThreeStarsGrowsThroughEveryFormAndEachPreviewComesTrue() => Journey.Play(game =>
    {
        var unitId = 0;
        game.StartAs(Prepared.MidGame, draft =>
        {
            unitId = draft.AddUnit(ThreeStars).Id;
            foreach (var food in (int[])[FireFeast, WaterFeast, FireFeast, WaterFeast, FireFeast, WaterFeast])
                draft.AddUnit(food, 20);
            draft.AddUnit(Daruma);
            foreach (var item in Enumerable.Range(30010, 12)) draft.Player.Items[item] = 99;
        });
        // A great success would give more experience than the preview tells, so luck is switched
        // off.
        Rig(game, isLucky: false);

        List<(int Stars, int Level)> way = [];
        foreach (var step in (Action<Journey, int>[])[Enhance, Evolve, Enhance, Awaken, Enhance, Awaken, Enhance, Evolve])
        {
            game.Tap("UnitBtn");
            step(game, unitId);
            game.Tap("PanelCont/CloseBtn");
            game.WaitUntil(() => game.Find<GrowthScreen>() == null);
            way.Add((Owned(unitId).starLevel, Owned(unitId).lv));
        }

        // The stars rise with both awakenings and with the last evolution, but not with the first
        // one. The levels after the first and the last enhancement are not known in advance and
        // are only compared with the step that follows them.
        Assert.Equal([3, 3, 3, 4, 4, 5, 5, 6], way.Select(each => each.Stars));

        // An evolution keeps the level, and after an awakening the unit begins again at level 1.
        Assert.Equal([way[0].Level, way[0].Level, 40, 1, 50, 1, way[6].Level, way[6].Level], way.Select(each => each.Level));
    });

    [Fact]
    public void TheTutorialFindsItsControlsAndHearsItsEvents() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Tap("UnitBtn");
        game.Wait(1);
        List<string> heard = [];
        var listeners = new EventListeners();
        listeners.Add(EngineEventType.OnViewShow, e => heard.Add($"shown {e.eventParams?.GetType().Name}"));
        listeners.Add(EngineEventType.TutorialWaitSomeThing, _ => heard.Add("over"));
        listeners.Add(GlobalEventType.OnViewShow, views => heard.Add($"back at {views[0]?.GetType().Name}"));

        game.Tap("UnitStrengthen");
        game.WaitUntil(() => heard.Count == 1);
        foreach (var part in (string[])["item_0", "item_3"]) TapPath($"ListCont/UnitList/ScrollView/Viewport/Content/{part}");
        TapPath("PanelCont/EnterBtn");
        game.WaitUntil(() => heard.Count == 2);
        TapPath("PanelCont/CloseBtn");

        Assert.Equal(["shown UnitComposeUI", "over", "back at MyPage"], heard);
        Assert.True(Owned(DataManage.Player.mainUnitId).exp > 0);
        listeners.RemoveAll();

        // Finds a control by its full path and taps its centre. The tutorial's finger uses the
        // same paths, so a control that is moved or renamed fails here too.
        void TapPath(string path) =>
            game.TapAt(SceneConstant.UIContainer.Find("MyPagePanel/UnitComposeUI/" + path)!.Transform.ScreenRect.Centre);
    });

    [Fact]
    public void MaterialsFillEightSlotsCloseRanksAndKeepTheirMarksThroughASort() => Journey.Play(game =>
    {
        game.StartAt("unit-train");
        var screen = game.Find<UnitComposeUI>()!;
        for (var i = 0; i < 4; i++) Pick(game, unit => unit.starLevel == 1);
        Assert.Equal(8, screen.materialDataList.Count(screen.unitList.IsMarked));

        // A copy, so that taking out the second id below mirrors the tap on the second slot and
        // does not touch the screen's own list.
        var ids = screen.materialDataList.ConvertAll(unit => unit.unitId);
        game.Wait(0.3);
        game.Tap("note2/item");
        ids.RemoveAt(1);
        game.Tap("sortBtn");
        game.Wait(0.3);
        Assert.Equal([.. ids, -1], screen.materialSlots.Select(slot => slot.item.unitId));
        // After the removal, ids[1] is the unit that was third before. Its mark must say 2 now,
        // also in the newly sorted list.
        Assert.Equal("2", screen.unitList.ItemOf(Owned(ids[1]))!.placeTxt!.Value);
        Assert.Equal((1, $"{42 * 40 * 7:N0}"), (UnitTeamManager.GetInstance().sortIndex_unitCompose, screen.nowGoldTxt.Value));

        game.Tap("nowUnitItem");
        Assert.True(screen is { data: null, materialDataList: [], enterBtn.Interactable: false });
        Assert.DoesNotContain(screen.unitList.Units, screen.unitList.IsMarked);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGreatSuccessClimbsLevelByLevelUnlessSkipped(bool skips) => Journey.Play(game =>
    {
        game.StartAt("unit-train");
        var screen = game.Find<UnitComposeUI>()!;
        var old = screen.data!;
        var promised = screen.materialExp;
        List<string> levels = [];
        // Takes characters 4 and 5 of the text in each frame, so "07" becomes 7 and the list tells
        // which levels were seen in which order.
        game.EveryFrame(() => levels.Add(screen.gauge.levelTxt.Value[4..6]));
        Rig(game, isLucky: true);

        game.Tap("EnterBtn", times: 2);
        game.WaitForText(LanguageManager.Get("growthLucky"));
        // The skip button jumps to the end, while the back key must change nothing and not close
        // the screen either.
        if (skips) game.Tap("skipBtn");
        else game.PressBack();
        game.WaitUntil(() => !screen.isComposeing);
        game.Wait(0.1);

        var now = screen.data!;
        // From level 5 to 8, a skipped show gives 5 and 8, a full one 5, 6, 7 and 8. At least one
        // level has to be gained, as Distinct would make one entry of two equal ones.
        int[] shown = skips ? [old.lv, now.lv] : [.. Enumerable.Range(old.lv, now.lv - old.lv + 1)];
        Assert.Equal(shown, levels.Distinct().Select(int.Parse));
        // A great success gives half as much again: a promise of 100 brings 150.
        Assert.Equal((old.exp + promised * 3 / 2, false, 0), (now.exp, screen.IsClosed, screen.materialDataList.Count));
        Assert.Single(game.Line.Requests, request => request.Path == ApiPaths.UNIT_COMPOSE_REQUEST);
    });

    [Theory]
    [InlineData("unit-train", ApiPaths.UNIT_COMPOSE_REQUEST)]
    [InlineData("unit-evolve", ApiPaths.UNIT_EVOLUTION_REQUEST)]
    [InlineData("unit-awaken", ApiPaths.UNIT_AWAKE_REQUEST)]
    public void NeitherAStrangeUpdateNorARefusalStartsAShowOrLocksTheScreen(string stop, string path) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var screen = game.Find<GrowthScreen>()!;
        var unitId = screen.data!.unitId;
        // Changes the unit by a request that has nothing to do with growth. The screen must take
        // in the new record and keep its mark, but start no show.
        screen.Owner.Add<UnitLockApi>().Request(unitId);
        game.Wait(1.5);
        Assert.True(screen is { uiMask.ActiveSelf: false, enterBtn.Interactable: true } && game.Find<GrowthEffect>() == null);
        Assert.Equal(Owned(unitId), screen.unitList.Units.Single(unit => unit.unitId == unitId));
        Assert.True(screen.unitList.IsMarked(screen.data!));

        game.Line.Mishaps[path] = Mishap.Refused;
        game.Tap("PanelCont/EnterBtn");
        // Only the evolution and the awakening ask a question before they send. The enhancement
        // sends at once.
        if (screen is not UnitComposeUI) game.Tap("MessageBox/EnterBtn");
        game.Answer("903");

        Assert.True(screen.enterBtn.Interactable && !UnitAwakeManager.GetInstance().IsPresenting);
        game.Tap("PanelCont/CloseBtn");
        Assert.True(screen.IsClosed);
    });

    [Theory]
    [InlineData("unit-train")]
    [InlineData("unit-evolve")]
    [InlineData("unit-awaken")]
    public void AScreenThatClosesKeepsItsUnitInSightAndTakesNoMoreTouches(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var screen = game.Find<GrowthScreen>()!;
        var unit = screen.data;
        game.PressBack();
        // IsClosed is true as soon as the key is pressed, while the object stays active for a
        // while longer. In between the mask is on and the unit has to remain, or the screen would
        // go empty before the player's eyes.
        Assert.True(screen is { IsClosed: true, Owner.IsActive: true, uiMask.IsActive: true });
        Assert.Same(unit, screen.data);

        game.WaitUntil(() => !screen.Owner.IsActive);
        Assert.Null(screen.data);
    });

    [Fact]
    public void AScreenThatIsReopenedAtOnceShowsTheUnitsOfNowAndNothingChosen() => Journey.Play(game =>
    {
        game.StartAt("unit-evolve");
        var screen = game.Find<UnitEvolutionUI>()!;
        var sold = Store.unitList[^1].unitId;
        game.PressBack();
        // The unit is deleted behind the screen that is closing. The same object is used again at
        // the next opening, so an old list or an old mark could show.
        Store.DeleteUnitData(sold);

        game.Tap("UnitBtn");
        game.Tap("UnitJH");
        game.Wait(0.5);

        Assert.True(ReferenceEquals(screen, game.Find<UnitEvolutionUI>()) && screen.data is null);
        Assert.DoesNotContain(screen.unitList.Units, unit => unit.unitId == sold || screen.unitList.IsMarked(unit));
    });

    /// <summary>
    /// 250,000 gold and five of item 30011 are just enough. The rows take one away from either and
    /// then from both, where gold is named first.
    /// </summary>
    [Theory]
    [InlineData(250_000, 5, null)]
    [InlineData(249_999, 5, "jinbishuliangbuzu")]
    [InlineData(250_000, 4, "jinhuashuchaibuzu")]
    [InlineData(249_999, 4, "jinbishuliangbuzu")]
    public void AnEvolutionNamesWhatIsShort(int gold, int notes, string? lack) => Journey.Play(game =>
    {
        game.StartAt("unit-evolve", stop => stop.Arranged(draft =>
        {
            draft.Player.Gold = gold;
            draft.Player.Items[30011] = notes;
        }));
        var screen = game.Find<UnitEvolutionUI>()!;

        Assert.Equal(lack is null ? null : LanguageManager.Get(lack), screen.msgTxt.IsRunning ? screen.msgTxt.Value : null);
        Assert.Equal((Minamo, lack is null), (screen.data!.mUnitId, screen.enterBtn.Interactable));
    });

    [Fact]
    public void AnAwakeningShowsWhatRisesAndFallsAndASecondMaterialReplacesTheFirst() => Journey.Play(game =>
    {
        game.StartAt("unit-awaken");
        var screen = game.Find<UnitAwakeUI>()!;
        var panel = screen.unitACP;
        var daruma = screen.materialData;
        Assert.Equal([panel.upColor, .. Enumerable.Repeat(panel.downColor, 4)], panel.rows.Select(row => row.after.Color));

        var twin = Pick(game, unit => unit.mUnitId == EvolvedHaruka - 1);
        Assert.Equal((twin, false), (screen.materialData, screen.unitList.ItemOf(daruma)!.isSelAndAwake_Material!.ActiveSelf));
        panel.ClearRightMsg();
        Assert.All(panel.rows, row => Assert.True(row is { before.Value: not "", after.Value: "" }));

        // Taking the unit away takes its material with it. The former material is then masked too,
        // as there is nobody left whom it could serve.
        game.Tap("nowUnitItem");
        Assert.True(
            screen is { data: null, materialData: null } && screen.unitList.ItemOf(twin) is { IsMasked: true, isSel: false });
    });

    [Theory]
    [InlineData(true, "growthChooseMaterial", "growthChooseMaterialFirst")]
    [InlineData(false, "growthNobodyYet", "unitBarNoKin")]
    public void AnAwakeningShowsItsMaterialOrThatThereIsNone(bool isThere, string prompt, string hint) => Journey.Play(game =>
    {
        game.StartAt("unit-awaken-empty", stop => stop.Arranged(draft =>
        {
            if (!isThere) draft.Player.Units.RemoveAll(unit => unit.MasterId is Daruma or EvolvedHaruka - 1);
        }));
        game.Tap("sortBtn"); // By level, with the materials at the other end.
        Pick(game, unit => unit.mUnitId == EvolvedHaruka);
        game.Wait(1);

        var screen = game.Find<UnitAwakeUI>()!;
        var list = screen.unitList;
        // The chosen unit is left out, since it may be choosable and in sight itself. What counts
        // is another unit that the list has brought into view.
        Assert.Equal(isThere, list.Units.Any(unit => unit != screen.data && list.CanChoose(unit) && list.IsInSight(unit)));
        Assert.Equal((LanguageManager.Get(prompt), LanguageManager.Get(hint)), (screen.prompt.Value, screen.msgTxt.Value));
    });

    [Fact]
    public void APlayerWhoHasNobodyToAwakenIsNotAskedToChoose() => Journey.Play(game =>
    {
        game.StartAt("unit-awaken-empty", stop => stop.Arranged(draft => draft.Player.Units.ForEach(unit => unit.Level = 1)));
        var screen = game.Find<UnitAwakeUI>()!;

        var nobody = LanguageManager.Get("growthNobodyYet");
        Assert.Equal((nobody, nobody), (screen.choiceTxt.Value, screen.msgTxt.Value));
    });

    [Fact]
    public void AMaterialInSightKeepsTheListWhereItIs() => Journey.Play(game =>
    {
        game.StartAt("unit-awaken-empty", stop => stop.As(Prepared.Full));
        var list = game.Find<UnitAwakeUI>()!.unitList;
        list.Centre(list.Units.First(unit => unit.mUnitId == EvolvedHaruka));
        // Noted after the list was centred and before the pick, so the equality below means that
        // the pick did not scroll at all.
        var place = list.scrollRect.Value;

        Pick(game, unit => unit.mUnitId == EvolvedHaruka);

        Assert.Equal(place, list.scrollRect.Value);
    });

    [Fact]
    public void AMaterialThatIsUnlockedOnTheWayIsAskedFor() => Journey.Play(game =>
    {
        game.StartAt("unit-awaken-empty", stop => stop.Arranged(draft =>
        {
            draft.Player.Units.RemoveAll(unit => unit.MasterId is Daruma or EvolvedHaruka - 1);
            // The only material left is locked and must not count at first. Unlocking it on
            // another screen has to change both texts without a new pick.
            draft.AddUnit(Daruma).IsLocked = true;
        }));
        Pick(game, unit => unit.mUnitId == EvolvedHaruka);
        var screen = game.Find<UnitAwakeUI>()!;
        var daruma = Store.unitList.Single(unit => unit.mUnitId == Daruma);
        Assert.Equal(LanguageManager.Get("growthNobodyYet"), screen.prompt.Value);

        UnitAttributeMiniUI.OpenFor(daruma);
        game.Tap("ChangePanelBtn");
        game.Tap("lockBtn");
        game.Answer("gaimoliyijiechushuding");
        game.PressBack();
        game.WaitForControl("ChangePanelBtn");
        game.Wait(0.5);

        Assert.Equal(
            (LanguageManager.Get("growthChooseMaterial"), LanguageManager.Get("growthChooseMaterialFirst")),
            (screen.prompt.Value, screen.msgTxt.Value));
    });

    [Fact]
    public void GoldFromASaleOnTheWayOpensTheOffer() => Journey.Play(game =>
    {
        // One short of the 250,000 that the evolution costs, so the sale of a single unit tips it.
        game.StartAt("unit-evolve", stop => stop.Arranged(draft => draft.Player.Gold = 249_999));
        var screen = game.Find<UnitEvolutionUI>()!;
        Assert.False(screen.enterBtn.Interactable);

        game.Hold("item_8");
        game.Tap("ChangePanelBtn");
        game.Tap("sellBtn");
        game.Answer("shifouchushougaimoling");
        game.WaitUntil(() => game.Find<UnitAttributeUI>() is { oldData.IsMainUnit: true, listIsInitComplete: true });
        game.PressBack();
        game.WaitForControl("ChangePanelBtn");

        Assert.True(screen is { data.mUnitId: Minamo, enterBtn.Interactable: true, msgTxt.IsRunning: false });
    });

    [Fact]
    public void TheShelvesLeadBackToTheScreenThatThePlayerCameFrom() => Journey.Play(game =>
    {
        game.StartAt("unit-train");
        var screen = game.Find<UnitComposeUI>()!;
        game.Hold("nowUnitItem");
        game.Tap("ChangePanelBtn");
        game.Tap("shelvesBtn");
        game.Tap("item_2");
        var chosen = game.Find<UnitAttributeUI>()!.oldData!;

        game.Tap("enhanceBtn", times: 2);
        game.WaitForControl("PanelCont/CloseBtn");

        Assert.True(game.Find<UnitAttributeUI>() == null && game.Find<UnitAttributeMiniUI>() == null);
        Assert.Equal((chosen.unitId, 0), (screen.data!.unitId, screen.materialDataList.Count));
        Assert.Equal(chosen.unitId, Assert.Single(screen.unitList.Units, screen.unitList.IsMarked).unitId);
    });

    [Fact]
    public void AScreenBeneathKeepsItsChoiceWhenTheOneAboveDropsItsOwn() => Journey.Play(game =>
    {
        game.StartAt("unit-evolve");
        var beneath = game.Find<UnitEvolutionUI>()!;
        game.Hold("item_1");
        game.Tap("ChangePanelBtn");
        game.Tap("shelvesBtn");
        game.Tap("enhanceBtn");

        // The path names the upper screen, as the one beneath is still there with a choice of its
        // own.
        game.Tap("UnitComposeUI/nowUnitItem");

        Assert.Equal((null, Minamo), (game.Find<UnitComposeUI>()!.data, beneath.data?.mUnitId));
    });

    [Fact]
    public void TheContrastTellsOfALearnedSkillAndMovesUpWhereNoneChanges() => Journey.Play(game =>
    {
        game.StartAt("unit-evolve");
        var panel = game.Find<UnitEvolutionUI>()!.uecp;
        var spirit = MasterDataManage.Require<MUnit>(Minamo);
        // The place of the text in the normal layout. The first comparison moves it to upY, and
        // the second has to bring it back.
        var below = panel.msgTxt01.LocalPosition.Y;

        panel.Compare(spirit, spirit);
        Assert.Equal((false, panel.upY), (panel.skillSection.ActiveSelf, panel.msgTxt01.LocalPosition.Y));

        panel.Compare(MasterDataManage.Require<MUnit>(FireFeast), spirit);
        Assert.Equal((LanguageManager.Get("xuedejinen"), below), (panel.msgTxt00.Value, panel.msgTxt01.LocalPosition.Y));
        Assert.True(panel.nowSkill.data == spirit.skillC && !panel.nextSkill.IsRunning);
    });

    [Theory]
    [InlineData(0)]
    [InlineData(999_999)]
    public void APresentationThatWouldNeverEndFreesTheScreenAtOnce(float lifeTime) => Journey.Play(game =>
    {
        game.StartAt("unit-awaken-question");
        var effect = MasterDataManage.Require<MEffectList>(10057).mEffectList[0].GetMEffect();
        // Sets the lifetime through reflection, to none at all or to far more than any wait here.
        // The screen has to be free 1.5 seconds after the tap in both cases.
        typeof(MEffect).GetProperty(nameof(MEffect.lifeTime))!.SetValue(effect, lifeTime);

        game.Tap("MessageBox/EnterBtn");
        game.Wait(1.5);

        Assert.True(game.Find<GrowthFilm>() == null && game.CanTap("PanelCont/CloseBtn"));
        Assert.False(UnitAwakeManager.GetInstance().IsPresenting);
    });

    [Fact]
    public void APresentationWithoutItsRecordFreesTheScreenAtOnce() => Journey.Play(game =>
    {
        game.StartAt("unit-evolve-question");
        // With an empty list the show finds no record and reports this in a box, so one tap more
        // is needed before the screen can be closed.
        MasterDataManage.Require<MEffectList>(10058).mEffectList.Clear();

        game.Tap("MessageBox/EnterBtn");
        game.WaitForText("no find eff , effId error:10058");
        game.Tap("MessageBox/EnterBtn");

        game.Tap("PanelCont/CloseBtn");
        game.WaitUntil(() => game.Find<GrowthScreen>() == null);
    });

    [Fact]
    public void TheClassUpEndsWithTheFirstTapAfterItsLifetime() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var effect = SceneConstant.UIContainer.Add<ClassUpEffect>();
        var calls = 0;
        effect.callBackFun = () => calls++;

        // SitThrough taps twice, once too early and once after the end. One call in all shows that
        // the early tap did not count and the end came once.
        SitThrough(game, effect);

        Assert.Equal(1, calls);
    });

    /// <summary>
    /// Looks the unit up anew each time, so a check after a growth sees the present record and not
    /// one from before.
    /// </summary>
    private static UserUnitData Owned(int unitId) => Store.GetUserUnitData(unitId)!;

    // All that a preview promises about a unit.
    private static object Facts(UserUnitData unit) =>
        (unit.unitId, unit.mUnitId, unit.lv, unit.isEvolution, unit.maxLevel, unit.maxHp, unit.attack, unit.magic, unit.guard);

    /// <summary>
    /// The text holds the price, with commas as separators: 1,000,000 gold and a price of 11,760
    /// leave 988,240. It has to be read before the confirming tap, while the gold is unspent.
    /// </summary>
    private static int GoldAfter(GrowthScreen screen) =>
        DataManage.Player.gold - int.Parse(screen.nowGoldTxt.Value.Replace(",", ""));

    private static void Enhance(Journey game, int unitId)
    {
        game.Tap("UnitStrengthen");
        var old = Pick(game, unit => unit.unitId == unitId);
        // A unit at level 1 that has not evolved gets food of level 1. Any other, also one at
        // level 1 that is evolved, gets food of level 20, such as the draft has added.
        var isFirstMeal = old.lv == 1 && !old.isEvolution;
        var foodLevel = isFirstMeal ? 1 : 20;
        Pick(game, unit => unit.mUnitId is FireFeast or WaterFeast && unit.lv == foodLevel);
        var screen = game.Find<UnitComposeUI>()!;
        var preview = screen.unitComCp.newData!;
        var gold = GoldAfter(screen);

        game.Tap("EnterBtn");
        game.WaitUntil(() => !screen.isComposeing, seconds: 40);

        Assert.Equal((Facts(preview), gold), (Facts(Owned(unitId)), DataManage.Player.gold));
        // At the highest level the experience may differ from the preview, so it is compared only
        // below that.
        Assert.True(preview.lv == preview.maxLevel || preview.exp == Owned(unitId).exp);
    }

    private static void Evolve(Journey game, int unitId)
    {
        game.Tap("UnitJH");
        Pick(game, unit => unit.unitId == unitId);
        var screen = game.Find<UnitEvolutionUI>()!;
        // Works out what must be left, such as 99 - 5 = 94, and drops slots without an item.
        // ToList matters: without it the counts would be taken after the evolution has used the
        // items up.
        var items = screen.propItemList.Select(slot => slot.item.data).OfType<PropData>()
            .Select(item => (Id: item.mItemId, Left: Store.GetItemNum(item.mItemId) - item.needNum)).ToList();

        Confirm(game, screen, screen.newUnitItem.data!, "quedingyaojinghuaunit");

        // Assert.All passes on an empty list, so this line has to come first.
        Assert.NotEmpty(items);
        Assert.All(items, item => Assert.Equal(item.Left, Store.GetItemNum(item.Id)));
    }

    private static void Awaken(Journey game, int unitId)
    {
        game.Tap("UnitJX");
        Pick(game, unit => unit.unitId == unitId);
        var material = Pick(game, unit => unit.mUnitId == Daruma);
        var screen = game.Find<UnitAwakeUI>()!;
        Assert.Equal(
            screen.newUnitItem.data!.isEvolution, screen.scene.stars.sprite == Resources.Find<Sprite>("growth/star-violet"));

        Confirm(game, screen, screen.unitACP.newData!, "AsMaterialUnitWillDisappearDoYouWantToBeSynthesized");

        Assert.Null(screen.unitList.ItemOf(material));
    }

    private static void Confirm(Journey game, GrowthScreen screen, UserUnitData preview, string question)
    {
        var gold = GoldAfter(screen);
        game.Tap("PanelCont/EnterBtn");
        game.Answer(question, "MessageBox/EnterBtn");
        // The checks run inside the show, as the film is gone once the last tap has been made.
        SitThrough(game, game.WaitFor<GrowthEffect>(), atItsEnd: () =>
        {
            var film = game.Find<GrowthFilm>()!.Owner;
            Assert.Equal(preview.name, film.GetInTree<Text>()!.Value);
            // Four stars and an evolved form give UI_star04_evo, and without the evolved form
            // UI_star04.
            var form = preview.isEvolution ? "_evo" : "";
            Assert.Equal($"UI_star0{preview.starLevel}{form}", Assert.Single(film.GetAllInTree<StarRow>()).Owner.Name);
            Assert.Single(film.GetAllInTree<Figure>());
        });

        Assert.Equal((Facts(preview), gold), (Facts(Owned(preview.unitId)), DataManage.Player.gold));
        Assert.True(Store.HasHeld(preview.mUnitData));
    }

    // Watches a presentation. An early tap and the back key must not end it, and the first tap after its end must.
    private static void SitThrough(Journey game, GrowthEffect effect, Action? atItsEnd = null)
    {
        game.Wait(4);
        game.TapAt(Screen.Size / 2);
        game.PressBack();
        // Nothing here sets effect to null, so the comparison has to count an ended effect as
        // null. The wait at the end relies on that as well.
        Assert.True(effect != null);
        game.WaitUntil(() => effect.IsWaiting);
        atItsEnd?.Invoke();
        game.TapAt(Screen.Size / 2);
        game.WaitUntil(() => effect == null && game.Find<GrowthFilm>() == null, seconds: 1);
    }
}
