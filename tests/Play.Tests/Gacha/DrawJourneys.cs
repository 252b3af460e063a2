/*
 * Plays draws from the question to the results and checks that crystals and units change together,
 * also when the server, the client or the line fails in between. Many tests begin at a named stop,
 * tap Yes and let Draw or SitThrough carry the summon to its result; these helpers come in through
 * the static using. Held gives the crystals and units to compare before and after, and Heard
 * collects posted events in order. Tests that need several starts of the client share one
 * Installation across their plays.
 */
using static Yorunami.Tour.GachaStops;

namespace Yorunami.Play.Tests;

/// <summary>Drawing units, from the question to the results, and what an interruption leaves.</summary>
public sealed class DrawJourneys
{
    /// <summary>
    /// The path begins with the results screen because GachaUI has a CloseBtn as well.
    /// </summary>
    private const string Close = "GachaResultsShowUI/CloseBtn";

    private static GachaManager Manager => GachaManager.GetInstance();
    /// <summary>
    /// Read from the client's data at each use. A local such as before keeps the old numbers, so a
    /// later Held can be compared with it.
    /// </summary>
    private static (int Crystals, int Units) Held => (DataManage.Player.coin, DataManage.GetInstance().unitList.Count);

    [Fact]
    public void AfterARestartDuringASummonTheNextStartShowsAllItsUnits() => Journey.Play(game =>
    {
        game.StartAt("gacha-question-series");
        game.Tap(Yes);
        // Waits until the units have arrived, then restarts while their summon is still going on.
        game.WaitUntil(() => Manager.userUnitDataList.Count > 0);
        GameInitialization.Restart();

        var met = 0;
        // Keeps the highest number of faces met in a frame, since the window may have gone by the
        // time the start is over. Frames without it count as 0.
        game.EveryFrame(() => met = Math.Max(met, game.Find<UnseenDraw>()?.faces.Count(face => face.Owner.IsActive) ?? 0));
        game.StartAsReturningPlayer();
        Assert.Equal(10, met);
    });

    [Fact]
    public void ASummonBeginsInTheDarkFromItsFirstFrameOn() => Journey.Play(game =>
    {
        game.StartAt("gacha-question");
        List<float> light = [];
        // Records the red value frame by frame, so light[0] belongs to the first frame with a
        // stage. A look after the wait would miss one bright frame at the start.
        game.EveryFrame(() => light.AddRange(game.All<SummonStage>().Select(stage => stage.planes[0].Tint.R)));
        game.Tap(Yes);
        game.WaitUntil(() => light.Count > 5);
        Assert.True(light[0] < 0.2f, string.Join(' ', light));
    });

    [Fact]
    public void ASeriesShowsItsTenOneByOneAndCanBeDrawnAgain() => Journey.Play(game =>
    {
        // Enough for two series: 20 units at 300 crystals make 6000, which is why the test ends
        // with 0 crystals and 20 more units.
        game.StartAt("gacha-question-series", stop => stop.Arranged(draft => draft.Player.FreeCrystals = 6000));
        var units = Held.Units;
        var ends = Heard(EngineEventType.OnGaChaEnd);
        game.Tap(Yes);

        List<int> seen = [];
        for (var i = 1; i <= 10; i++)
        {
            // Every second summon gets no tap: the buttons come by themselves.
            if (i % 2 == 0) game.WaitUntil(() => game.CanTap(Close), 30);
            else SitThrough(game);
            seen.Add(game.Find<GachaResultsShowUI>()!.data!.unitId);
            game.Wait(0.3);
            // Results 1 to 9 offer the next unit, and the tenth offers another series instead.
            Assert.Equal((i < 10, i == 10), (game.CanTap("coinButtonNext"), game.CanTap("coinButtonMultiple")));
            // The double tap must not skip a unit, or seen would lack one of the ten ids.
            if (i < 10) game.Tap("coinButtonNext", times: 2);
        }
        // New units have the highest ids, so the last ten in ascending order are this series, and
        // they must have been shown in that order.
        Assert.Equal(DataManage.GetInstance().unitList.Select(unit => unit.unitId).Order().TakeLast(10), seen);

        game.Tap("billBtn");
        Assert.Equal(10, ends.Count);
        game.Tap("coinButtonMultiple");
        game.Tap(Yes);
        SitThrough(game);
        // Going back from the first result skips the other nine and leads to the bill, which must
        // still have all ten cards.
        game.PressBack();
        Assert.Equal(10, game.Find<SeriesBill>()!.cards.Count(card => card.Owner.IsActive));
        game.Tap(Close);
        game.WaitForControl(DrawBtn);
        Assert.Equal(((0, units + 20), null), (Held, game.Find<GachaEffect>()));
    });

    [Theory]
    [InlineData(1, "special1")]
    [InlineData(3, "special3")]
    [InlineData(4, "special4")]
    public void TheSummonTakesNoTapUntilWellIntoItsClimaxAndNeverEndsByItself(int stars, string climax) => Journey.Play(game =>
    {
        game.StartAt("gacha-point");
        game.Tap("gachaBtn100");
        var ends = Heard(EngineEventType.GachaEffect_Finish, EngineEventType.OnGaChaEnd);
        Draw(game, stars);
        var film = game.Find<SummonFilm>()!;
        Assert.False(film.UnitSlot.ActiveSelf);
        game.WaitUntil(() => film.Get<Animator>()!.CurrentState == climax);

        // At 1.8 into the climax a tap and the back button still have no effect, and another 30 of
        // waiting ends nothing either. The close button can be tapped by then, but both events
        // stay out until the tap that follows.
        game.Wait(1.8);
        game.TapAt(Screen.Size / 2);
        game.PressBack();
        game.Wait(30);
        Assert.Equal((0, true), (ends.Count, game.CanTap(Close)));
        Assert.Equal(stars, film.stars.Count(star => star.Owner.Find("star")!.ActiveSelf));

        game.TapAt(Screen.Size / 2);
        game.WaitUntil(() => ends.Count == 2);
        // The order matters as well: the effect reports its finish before the draw reports its
        // end.
        Assert.Equal([EngineEventType.GachaEffect_Finish, EngineEventType.OnGaChaEnd], ends);
    });

    [Fact]
    public void AResultWhoseEffectIsMissingEndsAtOnce() => Journey.Play(game =>
    {
        game.StartAt("gacha-question");
        var ends = Heard(EngineEventType.OnGaChaEnd);
        // The delay leaves a gap between the effect's appearance and the reply, in which an id
        // without an effect is put in.
        game.Line.Delay = 0.5;
        game.Tap(Yes);
        game.WaitFor<GachaEffect>();
        Manager.DestroyGachaEffectMulti();
        Manager.gachaEffect!.SetEffectId(99999);

        // No tap is sent here: with nothing to watch, the end has to come by itself.
        game.WaitUntil(() => ends.Count == 1);
        game.ExpectErrors("Effect not found");
        game.Tap(Yes);
        game.Tap(Close);
        game.WaitForControl(DrawBtn);
    });

    [Fact]
    public void AGachaThatClosesDuringTheQuestionIsNotReplacedByAnother() => Journey.Play(game =>
    {
        // The start gacha is open for a player's first three days, so it closes in a minute.
        game.StartAs(Prepared.PastTutorial, draft => draft.Player.Created = draft.DaysAgo(3) + 60_000);
        game.Tap("GachaBtn");
        game.Tap(DrawBtn);
        game.WaitForText("150個");
        // Longer than the minute the gacha has left, so the question outlives the gacha it asks
        // about.
        game.Wait(70);

        game.Tap(Yes);
        game.Answer(ApiInfoCode.NotNow);

        game.WaitForControl(DrawBtn);
        // The request must still name gacha 3, the one in the question, and not one that has taken
        // its place. The refusal leaves all 300 crystals, and two gachas remain on offer.
        Assert.Contains("\"gachaId\":3", game.Line.Requests.Single(request => request.Path == ApiPaths.GACHA_REQUEST).Parameters);
        Assert.Equal((300, 2), (Held.Crystals, game.Find<GachaCrystalUI>()!.gachaDataList.Count));
    });

    [Fact]
    public void DrawingAgainFromAGachaThatHasClosedOnlyShowsANotice() => Journey.Play(game =>
    {
        game.StartAt("gacha-unit-single");
        // Closes the crystal gachas while a result is showing. Drawing again then finds none, and
        // so does the screen behind the results.
        CloseAll(GachaCurrencyType.coin);

        game.Tap("coinButton");
        game.Answer("gachaClosed");
        game.Tap(Close);

        game.WaitForText(LanguageManager.Get("gachaNoneOpen"));
    });

    [Fact]
    public void TheStartGachaCountsDownAndLeavesTheTab() => Journey.Play(game =>
    {
        game.StartAt("gacha-start", stop => stop.Arranged(draft => draft.Player.FreeCrystals = 1000));
        Assert.True(game.Shows("あと3回"));
        // The first draw starts from the gacha screen and the other two from the results. Each
        // costs 150, so 1000 crystals become 550.
        foreach (var button in (string[])[DrawBtn, "coinButton", "coinButton"])
        {
            game.Tap(button);
            game.Tap(Yes);
            // Waits until the former result has gone and a new effect is building up. Otherwise
            // SitThrough could take the old result for the new one.
            game.WaitUntil(() => !game.CanTap(Close) && game.Find<GachaEffect>() is { IsBuildingUp: true });
            SitThrough(game);
        }

        Assert.False(game.CanTap("coinButton"));
        game.Tap(Close);
        game.WaitForControl(DrawBtn);

        // Gacha 3 is used up and has left the list, so the manager must have moved on to gacha 1.
        Assert.Equal([1, 2], game.Find<GachaCrystalUI>()!.gachaDataList.Select(gacha => gacha.id));
        Assert.Equal((550, 1), (Held.Crystals, Manager.gachaData?.id));

        game.Tap("GachaUI/CloseBtn");
        game.WaitForHome();
        Assert.DoesNotContain("banner-start", game.All<AdvertItem>().Select(banner => banner.data!.imageResourceName));
    });

    [Fact]
    public void ARefusalOnTheResultsScreenClosesItAndNamesItsReason() => Journey.Play(game =>
    {
        game.StartAt("gacha-unit-single");
        game.Tap("coinButton");
        // The crystals go after the question has appeared, so it is the reply to Yes that brings
        // the refusal.
        game.Arrange(draft => draft.Player.FreeCrystals = 0);

        game.Tap(Yes);
        game.Answer(ApiInfoCode.TooFewCrystals);

        game.Tap(DrawBtn);
        game.WaitForControl(Yes);
        Assert.Null(game.Find<GachaResultsShowUI>());
    });

    [Fact]
    public void ARequestThatEndsWithoutAWordLeadsBackToTheGacha() => Journey.Play(game =>
    {
        game.StartAt("gacha-question");
        game.Line.Mishaps[ApiPaths.GACHA_REQUEST] = Mishap.Lost;
        game.Tap(Yes);
        game.WaitUntil(() => game.Line.RequestsTo(ApiPaths.GACHA_REQUEST).Count == 1);
        Assert.NotNull(game.Find<GachaEffect>());

        // Destroying the sender ends the open request with neither a reply nor an error. The
        // effect must be taken down all the same, or the player would be stuck in it.
        game.Find<GachaApi>()!.Destroy();
        game.WaitForControl(DrawBtn);
        Assert.Null(game.Find<GachaEffect>());

        // Two calls in a row must lead to one question: a single cancel has to free the screen and
        // reset IsDrawing.
        Manager.SendGachaRequest();
        Manager.SendGachaRequest();
        game.Tap("MessageBox/cancelBtn");
        game.Wait(1);
        Assert.Equal((true, false), (game.CanTap(DrawBtn), Manager.IsDrawing));
    });

    [Fact]
    public void AKillOfTheServerAtAnyFrameOfADrawKeepsPriceAndUnitTogether() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var before = Held;
        // A short delay, so that the frame counts below fall before, during and after the request.
        game.Line.Delay = 0.03;
        foreach (var frames in (int[])[0, 1, 2, 3, 4, 5, 6, 200])
        {
            game.Tap("GachaBtn");
            game.Tap(DrawBtn);
            game.WaitForControl(Yes);
            // Invoking the event runs the handlers at once, so the frames stepped next are counted
            // from the click itself.
            game.Find<MessageBox>()!.enterBtn.Clicked.Invoke();
            game.Host.StepFrames(frames);
            game.Server.Restart();
            game.Answer("wangluocuowu");
            game.StartAsReturningPlayer();
            game.ExpectErrors("connection");
            // Holds for whatever rounds got through: after three of them, 900 crystals are gone
            // and 300 * 3 units' worth has been added.
            Assert.Equal(before.Crystals - Held.Crystals, 300 * (Held.Units - before.Units));
        }
        // Of the eight rounds at least one must have drawn and at least one must not, which shows
        // that the kills fell on both sides of the payment.
        Assert.InRange(Held.Units - before.Units, 1, 7);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyADrawThatWasNeverSeenIsShownAtTheNextStart(bool isSeen)
    {
        // Outlives the three plays, so what the first leaves behind is met by the next two. The
        // first draws, the second shows the draw if it was not seen, and the third must stay quiet
        // in both cases.
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAt("gacha-question-series");
            game.Tap(Yes);
            SitThrough(game);
            // SitThrough reaches the first result only. Going back leads to the bill with all ten
            // units, and from then on the draw counts as seen.
            if (isSeen) game.PressBack();
            game.Wait(1);
        });
        installation.Play(game =>
        {
            game.LogIn();
            game.WaitFor<MyPage>();
            game.Wait(1);
            var names = DataManage.GetInstance().unitList.OrderBy(unit => unit.unitId).TakeLast(10).Select(unit => unit.name);
            Assert.Equal(!isSeen, names.All(game.Shows));
            if (!isSeen) game.Tap(Yes);
            game.Wait(1);
        });
        installation.Play(game =>
        {
            game.LogIn();
            game.WaitFor<MyPage>();
            game.Wait(1);
            Assert.Null(game.Find<MessageBox>());
        });
    }

    [Fact]
    public void ARestartEndsTheSummon() => Journey.Play(game =>
    {
        game.StartAt("gacha-draw");

        GameInitialization.Restart();
        game.Wait(1);

        Assert.Null(SceneConstant.UIContainer.Get<GachaEffect>());
    });

    [Fact]
    public void AKillOfTheClientAtAnyFrameOfASeriesKeepsPriceAndUnitsTogether()
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.MidGame, draft =>
        {
            // Fixed sums allow each later play to check itself without numbers from an earlier
            // one. The loop only adds, so the prepared player must not own more than 40 units.
            // Five series cost at most 15,000 crystals and bring at most 50 units, which the box
            // of 300 can hold.
            draft.Player.FreeCrystals = 30_000;
            draft.Player.UnitBoxSize = 300;
            while (draft.Player.Units.Count < 40) draft.AddUnit(100111);
        }));
        foreach (var frames in (int[])[0, 2, 4, 6, 300])
        {
            installation.Play(game =>
            {
                game.StartAsReturningPlayer();
                // Checks what the round before has left: after two complete series, 6000 crystals
                // are gone for 20 units. The last round is checked after the loop.
                Assert.Equal(30_000 - Held.Crystals, 300 * (Held.Units - 40));
                game.Line.Delay = 0.03;
                foreach (var control in (string[])["GachaBtn", "downBtn", DrawBtn]) game.Tap(control);
                game.WaitForControl(Yes);
                game.Find<MessageBox>()!.enterBtn.Clicked.Invoke();
                // The play ends straight after these frames, and that is the kill.
                game.Host.StepFrames(frames);
            });
        }

        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            Assert.Equal(30_000 - Held.Crystals, 300 * (Held.Units - 40));
            // Between one and four of the five series went through, so the kills hit both sides
            // here too.
            Assert.InRange(Held.Units, 50, 80);
        });
    }

    [Fact]
    public void TheTutorialLeadsThroughOneFreeDrawWhichWaitsLongerForItsTap() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New, draft => draft.BeginAt((int)TutorialViewController.MType.gacha));
        var before = Held;
        game.TapFingerOn("MyPagePanel/Content/GachaBtn");
        game.TapFingerOn("GachaUI/CrystalCont/mask/content/nomalGacha/Button");
        game.WaitForText(LanguageManager.Get("gachaTreat"));
        game.TapFingerOn(Yes);

        // At 15 the tutorial's summon still cannot be skipped; a tap 1 later is taken.
        game.Wait(15);
        Assert.False(game.Find<GachaEffect>()!.CanSkip);
        game.Wait(1);
        game.TapAt(Screen.Size / 2);
        game.TapFingerOn(Close);
        // The draw is free: one unit more, and the same crystals as before.
        Assert.Equal(((before.Crystals, before.Units + 1), 3), (Held, Manager.surCount));

        game.TapFingerOn("GachaUI/CloseBtn");
        game.WaitUntil(() => !TutorialViewController.isTutorial);
    });

    [Fact]
    public void EachUnitOfASeriesHasASummonOfItsOwnWhichCanBeCutShort() => Journey.Play(game =>
    {
        game.StartAt("gacha-unit");
        var results = game.Find<GachaResultsShowUI>()!;
        var first = Manager.gachaEffect;

        results.StartRoutine(results.DestoryEffect());
        game.WaitUntil(() => game.Find<GachaEffect>() is { IsBuildingUp: true });
        // A destroyed object compares equal to null although first still refers to it, so this
        // shows that the old summon was destroyed and not just replaced.
        Assert.Equal((true, 2), (first == null, Manager.showGachaMultipleCnt));
        Assert.NotEqual("special", Manager.gachaEffect!.playName);

        results.StartRoutine(Manager.gachaEffect!.ForceDestory());
        // No wait comes before this check, so the film has to go in the first step of the routine.
        Assert.Null(game.Find<SummonFilm>());
    });

    // From now on collects the names of these events, in the order in which they are posted.
    private static List<string> Heard(params string[] events)
    {
        List<string> heard = [];
        // Call this before the step that posts the events. The returned list starts empty and goes
        // on filling, so a test can wait on its count. Each round of the loop has its own name, so
        // each listener adds the event it was registered for.
        foreach (var name in events) new EventListeners().Add(name, _ => heard.Add(name));
        return heard;
    }
}
