/*
 * Plays visits to the shop, its time sale and the exchange through the client's own panels, then
 * compares what they show with the client's data, the server's data or the requests sent. Each
 * test hands Journey.Play a script that starts at a named stop or as a prepared player, acts, and
 * waits for the effect before it asserts. Tests change the clock, limits or master rows in
 * singletons such as DataManage and GlobalManager, and cells then read them again. SetClock moves
 * the client's clock, and LetTheLineUpRunOut ages the time sale for client and server together.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The shop, its time sale, and the exchange where medals are traded.</summary>
public sealed class ShopJourneys
{
    [Fact]
    public void ALimitedRowSellsOutInPlaceAndComesBackAtMidnight() => Journey.Play(game =>
    {
        game.StartAt("shop");
        var shop = game.WaitFor<ShopPanelScript>();
        var gold = DataManage.Player.gold;
        game.Drag("item_2", new Vector2(-200, 0));
        game.Wait(2);
        // The list must be scrolled and at rest here, because the purchases below have to leave
        // this position as it is; a list that jumped back to its start would read 0.
        var place = shop.gridScroll.Value.X;
        // The label is read before each purchase, so it counts 3, 2, 1. The row sells gold, and
        // three purchases bring the 300,000 checked below.
        for (var left = 3; left > 0; left--)
        {
            Assert.Equal($"あと {left}回", shop.shopItemLists[3].limitedBuyCountText.Value);
            game.Tap("item_3");
            game.Answer("shopBuySure");
            game.Answer("shopBuySccuess");
        }

        var cell = shop.shopItemLists[3];
        Assert.True(cell.isSelaOut && cell.nextBuyTimeGo.ActiveSelf && place > 0);
        Assert.Equal((gold + 300_000, place), (DataManage.Player.gold, shop.gridScroll.Value.X));
        game.Tap("item_3");
        game.WaitForText(LanguageManager.Get("shopNotBuy"));

        // Date cuts off the time of day, so this is exactly the next midnight. The row gets up to
        // 61 seconds to notice the new day without another tap.
        SetClock(GlobalManager.GetInstance().NowDateTime.Date.AddDays(1));
        game.WaitUntil(() => !cell.isSelaOut, seconds: 61);
        Assert.Equal("あと 3回", cell.limitedBuyCountText.Value);
    });

    [Fact]
    public void APurchaseWhoseReplyWasLostIsToldOfThoughTheShopHasClosed() => Journey.Play(game =>
    {
        game.StartAt("shop-question");
        // The mishap must be set before the tap that sends the request, and the shop is closed
        // only once that request is out. Otherwise there would be no purchase left to tell of.
        game.Line.Mishaps[ApiPaths.SHOP_BUYING] = Mishap.Lost;
        game.Tap("MessageBox/enterBtn");
        game.WaitUntil(() => game.Line.RequestsTo(ApiPaths.SHOP_BUYING).Count > 0);
        game.Find<ShopPanelScript>()!.Close();
        game.WaitFor<MyPage>();

        game.Answer("shopBuySccuess");
        game.ExpectErrors("api WaitTimeout 10. api:" + ApiPaths.SHOP_BUYING);
    });

    [Fact]
    public void ASpentLimitSaysWhenItEnds() => Journey.Play(game =>
    {
        // A daily limit shows hours and minutes, cut down: at 21:30:30 there are 2:29:30 left,
        // shown as 02:29. A week ends as Sunday begins, and also at new year, so 31 December has
        // one day left. A week counts calendar days (Wednesday noon to Sunday gives 4), while a
        // month cuts down (11.5 days give 11). The rolling limit ends exactly seven days after the
        // purchase. A null text means the row is for sale again, even where the day or month
        // matches but the month or year does not.
        const int Daily = 310015, Weekly = 310032, Monthly = 310018, Rolling = 310017, Once = 310031;
        (int Row, string Bought, string Now, string? Text)[] cases =
        [
            (Daily, "2027-03-10 10:00", "2027-03-10 21:30:30", "次の購入まで 02:29"),
            (Daily, "2027-02-10 10:00", "2027-03-10 21:30", null),
            (Weekly, "2027-03-08 10:00", "2027-03-10 12:00", "次の購入まで4日"),
            (Weekly, "2027-03-14 01:00", "2027-03-14 12:00", "次の購入まで7日"),
            (Weekly, "2026-12-31 01:00", "2026-12-31 12:00", "次の購入まで1日"),
            (Weekly, "2027-03-13 23:00", "2027-03-14 00:00", null),
            (Weekly, "2026-12-31 10:00", "2027-01-01 10:00", null),
            (Monthly, "2027-03-03 10:00", "2027-03-20 12:00", "次の購入まで11日"),
            (Monthly, "2027-03-03 10:00", "2027-03-31 12:00:30", "次の購入まで 11:59"),
            (Monthly, "2026-03-03 10:00", "2027-03-20 12:00", null),
            (Rolling, "2027-03-03 10:00", "2027-03-06 09:00", "次の購入まで4日"),
            (Rolling, "2027-03-03 10:00", "2027-03-10 10:00", null),
            (Once, "2026-03-03 10:00", "2027-03-10 10:00", "もう入荷しません"),
        ];
        game.StartAt("shop");
        var cell = game.WaitFor<ShopPanelScript>().shopItemLists[0];

        foreach (var (row, bought, now, text) in cases)
        {
            // The record must be in place before setData works out the limit, and it has to
            // replace the row's former one: the second daily case would still be sold out if the
            // purchase of 10 March counted.
            DataManage.GetInstance().UpdateShopLimit(
                new() { mShopId = row, amount = 1, created = Millis(DateTime.Parse(bought)) });
            SetClock(DateTime.Parse(now));
            cell.setData(MasterDataManage.Require<MShop>(row));
            // The time stands on both sides so that a failure names its case.
            Assert.Equal((now, text), (now, ShownLimit()));
        }

        // The last monthly case left a purchase of March 2026, which no longer counts, so from
        // here on a closed cell means an ended sale. In these cases a date carries its year when
        // that differs from the clock's: in 2027 the start reads 2026/01/01 but the end 04/30.
        var monthly = MasterDataManage.Require<MShop>(Monthly);
        (string Now, string End, string? Text)[] sales =
        [
            ("2027-04-01 12:00", "2099-12-31 23:59:59", null),
            ("2027-04-01 12:00", "2027-04-30 23:59:59", "2026/01/01~04/30まで"),
            ("2026-12-20 12:00", "2027-01-05 09:00", "01/01~2027/01/05まで"),
            ("2027-04-30 23:59:55.5", "2027-04-30 23:59:59", "残り:00:00:03"),
        ];
        foreach (var (now, end, text) in sales)
        {
            typeof(MShop).GetProperty(nameof(MShop.product_effective_end_time))!.SetValue(monthly, DateTime.Parse(end));
            SetClock(DateTime.Parse(now));
            cell.setData(monthly);
            // The text is read only while its object is active, since the cell is used again and
            // may still hold the words of the case before.
            var shown = cell.timeLimitedGo.ActiveSelf ? cell.timeLimitedText.Value : null;
            Assert.Equal((now, text, false), (now, shown, cell.isSelaOut));
        }

        // The last sale has 3.5 seconds left, and the cell must close by itself, without another
        // setData.
        game.WaitUntil(() => cell.isSelaOut, seconds: 5);

        string? ShownLimit()
        {
            // A limit that will end shows its text in nextBuyTime. One that never ends hides that
            // object, and the stand's note is read instead.
            if (!cell.isSelaOut) return null;
            return cell.nextBuyTimeGo.ActiveSelf ? cell.nextBuyTime.Value : cell.stand.soldNoteText.Value;
        }
    });

    [Fact]
    public void WhatIsUselessOrTooDearIsRefusedBeforeAnyRequest() => Journey.Play(game =>
    {
        game.StartAt("shop", stop => stop.Arranged(draft =>
        {
            draft.Player.FreeCrystals = 60;
            draft.Player.Gold = 0;
        }));
        var shop = game.WaitFor<ShopPanelScript>();
        DataManage.Player._unitGridNum = DataManage.Parameters.maxUnitGridNum;
        (int Cell, string Box)[] refusals =
        [
            (0, "npctilichaoguoshangxianbunenggoumai"), (5, "areanengliangchaoguoshangxianbunenggoumai"),
            (8, "unitgriddadaoshangxian"), (4, ApiInfoCode.TooLittleGold), (1, "shuijinbuzhushifougoumai"),
        ];

        foreach (var (cell, box) in refusals)
        {
            // The handler is called directly, so a row need not be scrolled into view first.
            shop.shopItemLists[cell].OnPointerClick();
            game.Answer(box);
        }

        Assert.Equal(310001, shop.shopItemLists[0]._data!.id);
        // The list covers the whole visit, so this shows that the client refused each of the five
        // purchases by itself.
        Assert.DoesNotContain(game.Line.Requests, request => request.Path == ApiPaths.SHOP_BUYING);
    });

    [Fact]
    public void TheShopOpensOnTheTabThatIsAskedFor() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // The number asked for is not the button's position: 999 selects the last of five, and no
        // number selects the first. Each round goes back home, so that the next one opens the shop
        // afresh.
        foreach (var (tab, button) in new (int?, int)[] { (999, 4), (null, 0), (77, 1), (3, 3) })
        {
            Entrances.Shop(tab);
            game.WaitForControl("btnDiscount");
            Assert.Equal((button, 5), (game.WaitFor<ShopPanelScript>().selectIndex, game.All<TabButton>().Count()));
            game.PressBack();
            game.WaitForHome();
        }

        Assert.False(MyPageManager.GetInstance().discountShopIsNew || MyPageManager.GetInstance().shopIsNew);
        // At this date there is one button fewer, and asking for 999 must still open the shop.
        SetClock(new DateTime(2100, 1, 2));
        Entrances.Shop(999);
        Assert.Equal(4, game.WaitFor<ShopPanelScript>().btnList.Count);
    });

    [Fact]
    public void FestivalCoinsBuyAUnitAndTheSignFollows() => Journey.Play(game =>
    {
        game.StartAt("shop-festival-trade");
        var units = DataManage.GetInstance().unitList.Count;

        game.Tap("buyBtn");
        game.Answer("shopBuySccuess");

        // The sign is read after the purchase, so 20 is what remains. For coins without an end the
        // period is hidden and a sentence takes its place.
        var sign = game.WaitFor<DropEventPanel>();
        Assert.Equal(("20", false), (sign.coinTxt.Value, sign.period.ActiveSelf));
        Assert.True(game.Shows("コインに期限はありません"));
        Assert.Equal(units + 1, DataManage.GetInstance().unitList.Count);
    });

    [Fact]
    public void AnOfferIsSoldOnceAndCrystalsBringNewOnes() => Journey.Play(game =>
    {
        game.StartAt("shop-discount-offer");
        var sale = game.WaitFor<DiscountShopScript>();
        var gold = DataManage.Player.gold;
        var crystals = DataManage.Player.coin;

        // A unit's stars are shown once: on the picture or on the stand above it.
        var unit = sale.shopItemLists[0].stand.picture.unit;
        var above = sale.shopItemLists[0].stars;
        SceneObject[] rows = [unit.startCont, unit.evolutionStartCont, above.plain, above.evolved];
        Assert.Single(rows, row => row.ActiveSelf);

        game.Tap("buyBtn");
        // The sold mark has to be seen before the refresh, because the new line-up sets all ten
        // marks back to false.
        game.WaitUntil(() => sale.shopItemLists[1].isSaled);
        game.Tap("refreshBtn");
        game.Answer("shiyongshuijinshuxin");
        // restOfTime is in seconds. A line-up lasts six hours, so more than five hours left marks
        // a fresh one.
        game.WaitUntil(() => sale.restOfTime > 5 * 3600);

        Assert.Equal(Enumerable.Repeat(false, 10), sale.shopItemLists.Select(cell => cell.isSaled));
        Assert.Equal((gold - 60_000, crystals - 20), (DataManage.Player.gold, DataManage.Player.coin));

        // The sign for new goods goes from a tab when the player leaves it.
        Assert.Equal(["btnDiscount", "tab_999"], MarkedTabs());
        game.Tap("tab_999");
        // The open tab keeps its sign: tab_999 loses it only when tab_2 is tapped, just as
        // btnDiscount lost its own by the tap before.
        Assert.Equal(["tab_999"], MarkedTabs());
        game.Tap("tab_2");
        Assert.Empty(MarkedTabs());

        IEnumerable<string> MarkedTabs() =>
            game.WaitFor<ShopPanelScript>().btnList.Where(tab => tab.newIcon.ActiveSelf).Select(tab => tab.Owner.Name);
    });

    [Fact]
    public void ANewLineUpThatDoesNotComeIsAskedForEverMoreRarely() => Journey.Play(game =>
    {
        game.StartAt("shop-discount-offer");
        var sale = game.WaitFor<DiscountShopScript>();

        // The client now believes that there are new goods every hour, but the server brings them every six.
        DataManage.Parameters.discountShopMinReFreshTime = 1;
        // The countdown stands at zero while the client keeps asking in vain. Exactly four
        // requests in 59 seconds pin how far apart they are.
        game.Wait(59);
        Assert.Equal(("00:00:00", 4), (sale.timeText.Value, Asked()));

        // The six hours must be back before the goods are aged, or the client would go on taking
        // them for overdue.
        DataManage.Parameters.discountShopMinReFreshTime = 6;
        LetTheLineUpRunOut(game);
        // Waiting for the empty list first keeps the next wait from being met by the ten old
        // goods.
        game.WaitUntil(() => sale.shopItemLists.Count == 0);
        game.WaitUntil(() => sale.shopItemLists.Count == 10, seconds: 30);
        Assert.False(sale.DetailedPanel.Owner.ActiveSelf);

        int Asked() => game.Line.Requests.Count(request => request.Path == ApiPaths.DISCOUNT_REFRESH_NATURALLY);
    });

    [Fact]
    public void NobodyPaysForNewGoodsThatHaveJustComeByThemselves() => Journey.Play(game =>
    {
        game.StartAt("shop-discount-refresh");
        var sale = game.Find<DiscountShopScript>()!;
        var crystals = DataManage.Player.coin;
        // The question about paying stays open while the goods change beneath it, so the
        // confirmation below comes too late.
        LetTheLineUpRunOut(game);
        game.WaitUntil(() => sale.restOfTime > 5 * 3600, seconds: 30);

        game.Tap("MessageBox/enterBtn");
        game.Answer(ApiInfoCode.LineupOver);
        // The crystals are read from the server, since the client's own number would not reveal a
        // payment it had not been told of.
        Assert.Equal(crystals, game.Server.Read(game.Account.PlayerId, player => player.Crystals));
    });

    [Fact]
    public void TheExchangeCountsTradesAndKeepsAnEndedSaleClosed() => Journey.Play(game =>
    {
        game.StartAt("shop-exchange");
        var exchange = game.WaitFor<PVPShopUI>();
        var sheets = exchange.itemList[3];
        var daruma = exchange.itemList[5];
        Assert.False(daruma.salePill.ActiveSelf);
        // The new end is written into the very row that the cell shows, and SetData makes the cell
        // take it up. Nine seconds leave time to see the countdown run before the sale closes.
        typeof(MPVPShop).GetProperty(nameof(MPVPShop.effectiveEndTime))!
            .SetValue(daruma.data, GlobalManager.GetInstance().NowDateTime.AddSeconds(9));
        daruma.SetData(daruma.data);
        game.WaitForText("終了まで0:00:0");
        game.WaitForText("終了まで00:00:00");
        game.WaitUntil(() => !daruma.isBuy);

        // A request that is held back ends without any reply.
        var global = GlobalManager.GetInstance();
        // A window from 1 to the largest long covers the present moment, so the trade is held
        // back. Setting its end to 0 lets the later trades through.
        global.maintenanceTimeStart = 1;
        global.maintenanceTimeEnd = long.MaxValue;
        game.Tap("item_3");
        game.WaitForText("五線紙 ×5");
        game.Tap("buyBtn");
        game.WaitFor<MessageBox>();
        // IsShopping has to fall back after a failure as well as after a trade, or the panel would
        // still count as busy.
        Assert.False(exchange.buyPanel.IsShopping);
        global.maintenanceTimeEnd = 0;
        MessageBoxManage.GetInstance().Dispose();

        // The refusal is used up by one request: the first round ends in ServerFailure, the second
        // in a completed trade.
        game.Line.Mishaps[ApiPaths.PVP_SHOP_BUY_ITEM] = Mishap.Refused;
        foreach (var outcome in new[] { ApiInfoCode.ServerFailure, "jiaoyiwanchenle" })
        {
            game.Tap("item_3");
            game.Tap("buyBtn");
            game.Answer(outcome);
            Assert.False(exchange.buyPanel.IsShopping);
        }

        Assert.Equal(("あと2回", 740, false), (sheets.timeTxt_top.Value, DataManage.Player.redwhiteCoin, daruma.isBuy));
    });

    [Fact]
    public void TheExchangeSellsAgainWhenAPeriodEndsWhileItIsOpen() => Journey.Play(game =>
    {
        // These are positions in itemList, not row ids.
        const int Monthly = 0, Weekly = 1, Daily = 4;
        game.StartAt("shop-exchange");
        var goods = game.WaitFor<PVPShopUI>().itemList;
        (int Good, string Bought, string Now, bool IsBack)[] turns =
        [
            (Daily, "2027-03-10 23:10", "2027-03-10 23:59:30", false), (Daily, "2027-03-10 23:10", "2027-03-11 00:00", true),
            (Weekly, "2027-03-08 23:10", "2027-03-13 23:59:30", false), (Weekly, "2027-03-08 23:10", "2027-03-14 00:00", true),
            (Monthly, "2027-03-03 23:10", "2027-03-31 23:59:30", false), (Monthly, "2027-03-03 23:10", "2027-04-01 00:00", true),
        ];
        foreach (var (place, bought, now, isBack) in turns)
        {
            var good = goods[place];
            SetClock(DateTime.Parse(bought));
            DataManage.GetInstance().PVPShopBuyHistoriesList =
                [new() { mExchangeShopId = good.data.id, amount = 1, firstShoppingTime = Millis(DateTime.Parse(bought)) }];
            good.RefreshBuyNum();
            Assert.False(good.isBuy);

            // From 23:59:30 a wait of 20 seconds ends before midnight, so the limit must still
            // hold. From midnight, 61 seconds let the good notice the new period by itself, as
            // RefreshBuyNum is not called again.
            SetClock(DateTime.Parse(now));
            game.Wait(isBack ? 61 : 20);
            Assert.Equal((now, isBack, !isBack), (now, good.isBuy, good.resetPill.ActiveSelf));
        }

        // The purchase of 3 March from the last turn still counts. Twelve hours are left, which
        // the exchange shows as one day.
        SetClock(new(2027, 3, 31, 12, 0, 0));
        goods[Monthly].RefreshBuyNum();
        Assert.Equal("次の購入まで1日", goods[Monthly].timeTxt_center.Value);
    });

    [Fact]
    public void TheExchangeSellsNoDiscIntoAFullBox() => Journey.Play(game =>
    {
        game.StartAt("shop-exchange-trade", stop => stop.As(Prepared.Full));
        Assert.True(game.Shows("敵全体に光属性の中ダメージ"));
        game.Tap("buyBtn");
        game.Answer("zhuanbeiyidashangxianwufajiaoyi");
        Assert.DoesNotContain(game.Line.Requests, request => request.Path == ApiPaths.PVP_SHOP_BUY_ITEM);
    });

    // The goods of the time sale stay for six hours. Here 20 seconds are left.
    private static void LetTheLineUpRunOut(Journey game)
    {
        // That is 21,600,000 - 20,000 = 21,580,000 milliseconds.
        const int MillisecondsPassed = 6 * 3_600_000 - 20_000;
        // Server and client each keep their own time of the last draw, so both are moved by the
        // same span, each from its own clock. With one moved alone, they would disagree on when
        // new goods are due.
        game.Arrange(draft => draft.Player.State<Lineup>().Drawn = draft.Now - MillisecondsPassed);
        DataManage.GetInstance().discountShopData.readData(
            new() { ["refreshTime"] = GlobalManager.GetInstance().NowTotaMilillisecond - MillisecondsPassed });
    }

    /// <summary>
    /// Clock and purchase times both pass through here, so they share one starting point and can be
    /// compared. The cast drops fractions of a millisecond.
    /// </summary>
    private static long Millis(DateTime time) => (long)(time - DateTimeExtension.STD_TIME).TotalMilliseconds;

    private static void SetClock(DateTime time) => GlobalManager.GetInstance().SynchronousTime(Millis(time));
}
