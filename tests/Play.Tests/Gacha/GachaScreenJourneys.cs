/*
 * Plays the gacha screen as a player would: each test starts a game at a named stop or as a
 * prepared player, sometimes with the player's data arranged first, then taps, waits and reads
 * what is shown. Which gacha is chosen is read from the GachaManager singleton, while texts and
 * buttons are read from the screen. The first test also draws straight from the server's lottery
 * and compares the shares with the panel. Waits stand between a tap and its check, because the
 * screen changes over several frames.
 */
using System.Globalization;
using Yorunami.Server;
using static Yorunami.Tour.GachaStops;

namespace Yorunami.Play.Tests;

/// <summary>The gacha's screen: its rates, banners, tabs and prices, before anything is drawn.</summary>
public sealed class GachaScreenJourneys
{
    /// <summary>
    /// Asks for the instance on each use, so a check after a tap sees the state of the running game
    /// and no copy kept from before.
    /// </summary>
    private static GachaManager Manager => GachaManager.GetInstance();

    /// <summary>
    /// Takes the rates from the panel's texts and the draws from the server's lottery, so a
    /// difference between what is shown and what is drawn fails the test.
    /// </summary>
    [Fact]
    public void AHundredThousandDrawsOfEachGachaAgreeWithItsRatesPanel() => Journey.Play(game =>
    {
        const int draws = 100_000;
        game.StartAt("gacha-start");
        // The fixed seed gives the same draws on each run, so the statistical check below cannot
        // pass on one run and fail on the next.
        game.Server.Get<Dice>().Random = new Random(19);
        var lottery = game.Server.Get<Lottery>();
        foreach (var gacha in MasterDataManage.All<MGacha>())
        {
            var currency = (GachaCurrencyType)gacha.priceType;
            // SetType takes a place among the open gachas of the currency, not an id. The panel
            // opened next must belong to the gacha that is drawn from below.
            Manager.SetType(currency, Manager.OpenGachas(currency).IndexOf(gacha));
            game.Tap("ratesBtn");
            var panel = game.WaitFor<GachaProbabilityPanel>();
            // The with expression makes a changed copy, so the server's table keeps its own
            // IsSeries. Each draw then gives one sample, the first unit of its result.
            var single = game.Server.Get<GachaTables>().Gachas[gacha.id] with { IsSeries = false };
            var drawn = Enumerable.Range(0, draws).Select(_ => MasterDataManage.Require<MUnit>(lottery.Draw(single)[0])).ToList();

            // The same draws are checked twice: here added up by star level, and below unit by
            // unit. An error that cancels out within one star level shows only in the second
            // check.
            foreach (var title in panel.sptList)
                Agree(title.probatilityTxt, drawn.Count(unit => unit.StarLevel == title.StartLevel));
            var rates = RatesByUnit(game);
            var counts = drawn.CountBy(unit => unit.name).ToDictionary();
            // Both sets of names must be equal: a unit that is drawn but not listed fails, and so
            // does one that is listed but does not turn up in 100,000 draws.
            Assert.Equal(rates.Keys.Order(), counts.Keys.Order());
            foreach (var (name, count) in counts) Agree(rates[name], count);
            game.Tap("okBtn");
        }

        // The share of the draws may differ from the rate by 4.5 standard deviations, but never by more than half a percentage
        // point.
        static void Agree(Text shown, int count)
        {
            // At most three decimals may be shown, so "3%" and "0.125%" pass and "0.1234%" does
            // not. The pattern also makes sure that the parse below gets a plain number with a
            // point.
            Assert.Matches(@"^\d+(\.\d{1,3})?%$", shown.Value);
            var rate = double.Parse(shown.Value.TrimEnd('%'), CultureInfo.InvariantCulture) / 100;
            // For a rate of 3% this gives 4.5 × 0.00054, about 0.0024. For 50% it would give
            // 0.0071, so the limit of 0.005 holds instead. A rate of 0 or 1 leaves no slack: there
            // must be no such draw, or nothing else.
            var slack = Math.Min(4.5 * Math.Sqrt(rate * (1 - rate) / draws), 0.005);
            Assert.InRange((double)count / draws, rate - slack, rate + slack);
        }
    });

    [Fact]
    public void BannersAreChosenByArrowDragAndTapAndOtherTabsKeepTheirOwnGacha() => Journey.Play(game =>
    {
        game.StartAt("gacha-start");
        // State gives the chosen gacha's id and whether the up and down arrows can be tapped. The
        // banners stand in the order 3, 1, 2, so the first has no way up, the middle one has both
        // ways and the last has no way down.
        Assert.Equal((3, false, true), State());

        game.Tap("downBtn");
        game.Wait(0.5);
        Assert.Equal((1, true, true), State());

        game.Drag(new Vector2(140, 300), new Vector2(140, 420));
        game.Wait(0.5);
        Assert.Equal((2, true, false), State());

        // Each of the other tabs brings its own gacha. Back on CrystalBtn the id must be 2, the
        // banner reached by the drag, and not 3, with which the screen began.
        game.Tap("MemoryBtn");
        Assert.Equal(10, Manager.gachaData?.id);
        game.Tap("huoBtn");
        Assert.Equal(5, Manager.gachaData?.id);
        game.Tap("CommonBtn");
        Assert.Equal(4, Manager.gachaData?.id);
        game.Tap("CrystalBtn");
        Assert.Equal(2, Manager.gachaData?.id);

        game.Tap("card#1");
        Assert.Equal(3, Manager.gachaData?.id);

        (int?, bool, bool) State() => (Manager.gachaData?.id, game.CanTap("upBtn"), game.CanTap("downBtn"));
    });

    [Fact]
    public void TheMenuCountsTheDrawsThatTheTabsCount() => Journey.Play(game =>
    {
        // 5099 points make 50 draws, as the last 99 do not fill another hundred, and the two items
        // make 4 + 8 = 12. The menu's badge must show the sum, 62, and the badges on the tabs its
        // two parts.
        game.StartAs(Prepared.PastTutorial, draft =>
        {
            draft.Player.GachaPoints = 5099;
            draft.Player.Items[30001] = 4;
            draft.Player.Items[30006] = 8;
        });
        game.Find<MyPage>()!.menuList.OpenThis();
        Assert.Equal(62, CountOn(game.Find<MenuList>()!.gachaTips));

        game.Tap("gachaBtn");
        var gacha = game.WaitFor<GachaUI>();
        Assert.Equal((50, 12), (CountOn(gacha.PTNumCont), CountOn(gacha.TicketNumCont)));

        static int CountOn(NumberTips badge) => int.Parse(badge.Owner.GetInTree<Text>()!.Value);
    });

    [Fact]
    public void FeaturedUnitsTurnForwardWithAllBannersExceptWhileTheTurntableIsHeld() => Journey.Play(game =>
    {
        game.StartAt("gacha-series");
        var list = game.Find<GachaModelList>()!;
        List<string> seen = [];
        // The index runs 1, 2, 0, so the third round also proves that the last page leads back to
        // the first. The pictures are read at each stop: the first banner changes with the unit,
        // the second keeps its picture.
        for (var page = 1; page <= 3; page++)
        {
            game.WaitUntil(() => list.nowPageIndex == page % 3);
            var pictures = game.All<GachaCrystalUIChild>().Select(each => each.banner.m_spriteName);
            seen.Add($"{list.nowUnit!.name}: {string.Join(' ', pictures)}");
        }
        Assert.Equal(
            [
                "スオウ: gacha-request-2 gacha-festival", "タマキ: gacha-request-3 gacha-festival",
                "ホムラ: gacha-request gacha-festival",
            ],
            seen);

        // The loop ended on page 0, so page 0 during the hold means that nothing has turned. The
        // tips belong to the hold and must be gone once it ends.
        game.Hold("discBtn", () => Assert.Equal((true, 0), (list.DiscTips.ActiveSelf, list.nowPageIndex)), seconds: 8);
        Assert.False(list.DiscTips.ActiveSelf);
    });

    [Fact]
    public void OnANewTabOnlyTheUnitInFrontIsSeenFromTheFirstFrameOn() => Journey.Play(game =>
    {
        game.StartAt("gacha");
        // Set up before the tap, so the very first frame of the new tab is checked too.
        // Assert.Single fails on two visible pages and also on none.
        game.EveryFrame(() => Assert.Single(game.All<GachaModelItem>(), page => page.group.Alpha > 0));
        game.Tap("CommonBtn");
        game.Wait(0.5);
    });

    [Fact]
    public void ATurnOfThePagesSurvivesAChangeToAnotherGachaAndToNone() => Journey.Play(game =>
    {
        game.StartAt("gacha");
        var list = game.Find<GachaModelList>()!;
        // The name is hidden while the pages turn, so this wait puts the tap on the other tab into
        // the middle of a turn. The turn must still end on page 1 with the name shown again.
        game.WaitUntil(() => !list.nameCont.ActiveSelf);
        game.Tap("CommonBtn");
        game.WaitUntil(() => list.nowPageIndex == 1 && list.nameCont.ActiveSelf);

        // With the coin gachas closed, CrystalBtn has nothing to choose, and the screen must say
        // so instead of keeping the gacha of the tab before.
        CloseAll(GachaCurrencyType.coin);
        game.Tap("CrystalBtn");
        game.WaitForText(LanguageManager.Get("gachaNoneOpen"));
    });

    /// <summary>
    /// The second case keeps the first honest: a panel that showed the line about the tenth draw
    /// everywhere would pass the first alone.
    /// </summary>
    [Theory]
    [InlineData("gacha-rates", true)]
    [InlineData("gacha-rates-point", false)]
    public void TheRatesOfASeriesTellOfItsTenthDraw(string stop, bool tells) => Journey.Play(game =>
    {
        game.StartAt(stop);

        Assert.Equal(tells, game.Shows("10体目"));
    });

    /// <summary>
    /// One crystal short of 300 brings the refusal for the price, and exactly 300 with one free
    /// place is enough for the question. When both are lacking, the refusal for room comes first. A
    /// null refusal stands for the question itself.
    /// </summary>
    [Theory]
    [InlineData(299, 10, "shuijinbuzhushifougoumai")]
    [InlineData(300, 1, null)]
    [InlineData(299, 0, "unitshuliangshangxianshifoukuozhan")]
    public void TheQuestionNeedsRoomAndThePrice(int crystals, int places, string? refusal) => Journey.Play(game =>
    {
        game.StartAt("gacha", stop => stop.Arranged(draft => Give(draft, crystals, places)));
        // The second round proves that cancelling leaves the button usable. A draw still marked as
        // running would let the first round pass and stop the second.
        for (var time = 0; time < 2; time++)
        {
            game.Tap(DrawBtn);
            // Only the first eight characters are looked for, so the rest of the message may
            // differ. The slice throws if a text is shorter than that.
            game.WaitForText(LanguageManager.Get(refusal ?? "shiyongshuijingacha", 300)[..8]);
            game.Tap("MessageBox/cancelBtn");
            game.WaitUntil(() => game.Find<MessageBox>() == null);
        }
    });

    /// <summary>
    /// With -2 the player holds two units more than the box has room for. The message must then
    /// tell 0 free places and no negative number.
    /// </summary>
    [Theory]
    [InlineData(9, 9)]
    [InlineData(0, 0)]
    [InlineData(-2, 0)]
    public void ASeriesTellsHowMuchRoomItNeedsAndHowMuchThereIs(int places, int told) => Journey.Play(game =>
    {
        game.StartAt("gacha-series", stop => stop.Arranged(draft =>
            draft.Player.UnitBoxSize = draft.Player.Units.Count + places));
        game.Tap(DrawBtn);

        game.WaitForText($"10回引くには、空きが10枠必要です。いまは{told}枠です。\nクリスタル50個で、");
    });

    /// <summary>
    /// The series costs 3000 crystals and each enlargement 50. With 9 places one enlargement is
    /// enough, so 3050 suffices and 3040 is 10 short. With 4 places it takes two, so 3100 suffices
    /// and 3060 is 40 short. A shortage is told last, even where two enlargements are needed.
    /// </summary>
    [Theory]
    [InlineData(9, 3050, "クリスタル50個で、ユニット枠を増やしますか？")]
    [InlineData(9, 3040, "代金が10足りません。")]
    [InlineData(4, 3100, "2回増やす必要があります。")]
    [InlineData(4, 3060, "代金が40足りません。")]
    public void TheOfferOfRoomTellsWhatElseTheDrawWouldNeed(int places, int crystals, string lastWords) => Journey.Play(game =>
    {
        game.StartAt("gacha-series", stop => stop.Arranged(draft => Give(draft, crystals, places)));
        game.Tap(DrawBtn);
        // The message is read from showData, which may be null until the box is up, so this wait
        // has to come first.
        game.WaitForBox("unitshangxianshifoukuozhang");

        Assert.EndsWith(lastWords, MessageBoxManage.GetInstance().showData!.msg);
    });

    [Fact]
    public void EveryWayOutOfTheOfferOfRoomAllowsDrawsAgain() => Journey.Play(game =>
    {
        game.StartAt("gacha", stop => stop.Arranged(draft => Give(draft, crystals: 0, places: 0)));
        // The ways out are: back at the first box, back at the second, and yes to both. IsDrawing
        // must hold at each box and end after the last answer, or the next round could not draw.
        foreach (var answers in (string[][])[["Esc"], ["enterBtn", "Esc"], ["enterBtn", "enterBtn"]])
        {
            game.Tap(DrawBtn);
            foreach (var answer in answers)
            {
                Assert.True(Manager.IsDrawing);
                game.WaitForControl("MessageBox/enterBtn");
                if (answer == "Esc") game.PressBack();
                else game.Tap($"MessageBox/{answer}");
                game.Wait(0.5);
            }
            Assert.False(Manager.IsDrawing);
        }
        // Only the last way, yes to both, leads into the shop. It has to be closed before the draw
        // button can be reached again.
        game.Tap("CommonShopUI/btnClose");
        game.WaitForControl(DrawBtn);
    });

    /// <summary>
    /// The creation time is set so that the gacha closes after the given minutes and 50 seconds.
    /// Those seconds keep the time the test itself takes from pushing the value below its whole
    /// minute. 5 hours 20 minutes are told as 5 hours, and 30 hours as a date.
    /// </summary>
    [Theory]
    [InlineData(30 * 60, "あと3回（{0}に終了）")]
    [InlineData(5 * 60 + 20, "あと3回（残り5時間）")]
    [InlineData(40, "あと3回（残り40分）")]
    public void TheStartGachaTellsItsTimeLeft(int minutes, string text) => Journey.Play(game =>
    {
        // It is open for a player's first three days.
        game.StartAt("gacha-start", stop => stop.Arranged(draft =>
            draft.Player.Created = draft.DaysAgo(3) + minutes * 60_000 + 50_000));

        Assert.True(game.Shows(
            string.Format(text, Manager.gachaData!.finalEndTime.ToString("M/d", CultureInfo.InvariantCulture))));
    });

    /// <summary>
    /// The same three spans without the count of draws. The clock stands in the evening, so 30
    /// hours run past two midnights and the period ends two days after it starts.
    /// </summary>
    [Theory]
    [InlineData(30 * 60, "4/1~4/3")]
    [InlineData(5 * 60 + 20, "残り5時間")]
    [InlineData(40, "残り40分")]
    public void AnotherGachaTellsItsPeriodWithoutTheDrawsOfTheStartGacha(int minutes, string text) => Journey.Play(game =>
    {
        game.StartAt("gacha-start");
        var gacha = MasterDataManage.Require<MGacha>(1);
        var now = GlobalManager.GetInstance().NowDateTime;
        // The properties are set by reflection, with nameof so that a renaming is noticed at
        // compile time. SetValue throws if a property has no setter at all.
        typeof(MGacha).GetProperty(nameof(MGacha.isShowLimiteTime))!.SetValue(gacha, true);
        typeof(MGacha).GetProperty(nameof(MGacha.startTime))!.SetValue(gacha, $"{now:yyyy/MM/dd}");
        // The extra half minute keeps 40 minutes from being told as 39 when the clock moves on
        // before the check.
        gacha.finalEndTime = now.AddMinutes(minutes + 0.5);

        Assert.Equal(text, GachaCrystalUIChild.TimeLeftOf(gacha));
    });

    [Fact]
    public void APostcardFromTheCrystalShopAboveIsCountedAtOnce() => Journey.Play(game =>
    {
        game.StartAt("gacha", stop => stop.Arranged(ShopStops.BeAdult));
        // Read before the purchase, so the test does not depend on how many the prepared player
        // holds. The tab must show one more without the gacha screen having been opened anew.
        var before = GachaCurrencyType.all.Held;
        game.Tap("CrysalNumItem/plus");
        ShopStops.ToTheRightEnd(game);
        game.Tap("item_6");
        game.Tap("ShopPackageDetail/buyBtn");
        game.Answer("shopBuySure");
        game.Tap("PracticeStoreSheet/buyBtn");
        game.Answer("shopBuySccuess");
        game.Tap("CommonShopUI/btnClose");

        game.Tap("MemoryBtn");
        Assert.Equal($"{before + 1}枚", game.Find<GachaMemoryUI>()!.heldTxt.Value);
    });

    [Fact]
    public void AnOpenerChoosesTheTabOnce() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // The opener's choice counts for this visit only. After closing, the way in by GachaBtn
        // must start on CrystalBtn again.
        Entrances.Gacha(2);
        game.WaitForControl("allBtn");
        Assert.Equal(GachaCurrencyType.all, Manager.GachaCostType);

        game.Tap("GachaUI/CloseBtn");
        game.Tap("GachaBtn");
        game.WaitForControl(DrawBtn);
        Assert.Equal((true, false), (game.Find<GachaUI>()!.CrystalBtn.IsOn, game.Find<GachaUI>()!.MemoryBtn.IsOn));
    });

    /// <summary>
    /// Sets both values and adds to neither. The box is sized from the units held at this moment,
    /// so units have to be arranged earlier: 0 places means a full box, and a negative number an
    /// overfull one.
    /// </summary>
    private static void Give(Draft draft, int crystals, int places)
    {
        draft.Player.FreeCrystals = crystals;
        draft.Player.UnitBoxSize = draft.Player.Units.Count + places;
    }

    // What the rates' panel shows: the rate of each unit by its name. A row has two units, and the last may lack the right one.
    private static Dictionary<string, Text> RatesByUnit(Journey game)
    {
        Dictionary<string, Text> rates = [];
        foreach (var row in game.All<GachaProbabilityListItem>())
        {
            Note(row.leftTxt.Value, row.leftRate);
            Note(row.rightTxt.Value, row.rightRate);
        }

        return rates;

        // The name is the third word of the line, and a line with fewer words throws. An empty
        // line is the missing right half of the last row. Add throws on a name that is already
        // there, so a unit listed twice fails the test.
        void Note(string line, Text rate)
        {
            if (line != "") rates.Add(line.Split(' ')[2], rate);
        }
    }
}
