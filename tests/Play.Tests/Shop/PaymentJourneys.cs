/*
 * Drives purchases from the shop through the store's sheet to the server, breaks them off at
 * chosen points and compares the records they leave: the game's balance (Paid), the server's
 * balance (StoredPaid) and the book of open orders (Orders). An order stays in the book until it
 * is settled, so a later start or check can hand it in again. Buy only presses the buttons, and
 * each test waits for the outcome itself. Tests that need a second run or a second profile play
 * through an Installation, which keeps the files between runs.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Buying crystals in the practice store. Every order is credited once, whatever fails on the way.</summary>
public sealed class PaymentJourneys
{
    /// <summary>
    /// The numbers in the ids are the paid crystals that the tests expect. Failure is the text
    /// shown after the server has refused a verification.
    /// </summary>
    private const string Small = "yorunami.crystals.120", Medium = "yorunami.crystals.480", Failure = "Coin Buy error";

    /// <summary>How far a purchase has come when the game is killed.</summary>
    public enum Step
    {
        /// <summary>
        /// The order of the steps counts: the kill test taps laterBtn from DeliveredLater on, by a
        /// comparison with &gt;=, so steps of that button belong at the end.
        /// </summary>
        SheetIsUp,
        OrderIsWritten,
        ServerHasCredited,
        Confirmed,
        DeliveredLater,
        AcceptedForLater,
    }

    /// <summary>
    /// What the running game believes the player owns; StoredPaid is the server's side of it.
    /// </summary>
    private static int Paid => Money.PaidCrystals.Owned;

    /// <summary>
    /// Made anew at each use for whoever is logged in now. A test that changes the player has to
    /// keep the old book in a variable.
    /// </summary>
    private static OrderBook Orders => new(DataManage.Player.playerId, DataManage.Player.name);

    /// <summary>
    /// The entry must refuse 30 February, and keep the typed date when the confirmation is
    /// cancelled: the second okBtn shows 2 April 2020 again without new typing. Once confirmed, the
    /// date sets the month's allowance to 5,000.
    /// </summary>
    [Fact]
    public void TheFirstPurchaseAsksForTheBirthDateAndKeepsItOutOfTheLog() => Journey.Play(game =>
    {
        game.StartAt("shop-age");
        Log.isDebug = true;
        game.WaitUntil(() => game.Find<AgeCheckBox>()!.entry.IsFocused);
        game.Type("entry", "20200230");
        game.Tap("okBtn");
        game.Answer("nianlingshurucuowutishi");
        game.WaitUntil(() => game.Find<AgeCheckBox>()!.entry.IsFocused);
        InputFeed.Type("20200402");
        game.Tap("okBtn");
        game.WaitForText("2020年4月2日");
        game.Tap("MessageBox/cancelBtn");
        game.WaitUntil(() => game.Find<AgeCheckBox>()!.entry.IsFocused);
        game.Tap("okBtn");
        game.WaitForText("2020年4月2日");
        game.Tap("MessageBox/enterBtn");
        game.WaitUntil(() => DataManage.GetInstance().paymentDegree == 5_000);
        var log = game.Host.Log.Select(entry => entry.Text).ToList();
        // Proves that message boxes do reach the log; otherwise the next line would also pass with
        // an empty log.
        Assert.Contains(log, line => line.Contains("MessageBoxData"));
        Assert.DoesNotContain(log, line => line.Contains("2020年") || line.Contains("20200402"));

        // Read before the purchase, because it is the balance that the shop promises for
        // afterwards.
        var promised = MasterDataManage.All<MShop>().Select(Ware.Of).First(ware => ware?.Amount == 5_000)!.Changes[0].After;
        Buy(game, "item_4");
        game.Answer("shopBuySccuess");
        Assert.Equal(promised, Money.Crystals.Owned);
        // The first purchase has used up the allowance, so even item_0 is turned down, and no
        // order may be left behind.
        game.Tap("item_0");
        game.Answer("shopBuySure");
        game.Answer("chaoguokejingoumaixiandu");
        Assert.Equal((5_000, 0), (Paid, Orders.ReadOpen().Count));
    });

    /// <summary>
    /// Plays until the given step, ends the run there, restarts the server and plays again with the
    /// same files. Only SheetIsUp expects 0, since nothing has been bought by then.
    /// </summary>
    [Theory]
    [InlineData(Step.SheetIsUp, 0)]
    [InlineData(Step.OrderIsWritten, 480)]
    [InlineData(Step.ServerHasCredited, 480)]
    [InlineData(Step.Confirmed, 480)]
    [InlineData(Step.DeliveredLater, 480)]
    [InlineData(Step.AcceptedForLater, 480)]
    public void AKillAtAnyStepLosesNothingAndGivesNothingTwice(Step step, int expected)
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAt("shop-store");
            // Slows the line so that the moments between writing, crediting and confirming last
            // long enough to be caught.
            game.Line.Delay = 0.2;
            if (step != Step.SheetIsUp) game.Tap(step >= Step.DeliveredLater ? "laterBtn" : "buyBtn");
            game.WaitUntil(() => step switch
            {
                Step.OrderIsWritten or Step.DeliveredLater => Orders.ReadOpen().Count == 1,
                Step.ServerHasCredited => StoredPaid(game) == 480,
                Step.AcceptedForLater => StoredSpending(game) == 480,
                Step.Confirmed => Paid == 480,
                _ => true,
            });
            // The book is empty before the choice and after the confirmation. In between it holds
            // the order, even when the server has already credited it, and that is where a second
            // credit could arise.
            Assert.Equal(step is Step.SheetIsUp or Step.Confirmed ? 0 : 1, Orders.ReadOpen().Count);
            // AcceptedForLater expects 0 here although the server already counts 480 as spent: the
            // money is booked at acceptance, the crystals only at delivery.
            Assert.Equal(step is Step.ServerHasCredited or Step.Confirmed ? 480 : 0, StoredPaid(game));
        });
        installation.Server.Restart();

        installation.Play(game =>
        {
            // The three seconds give the new run time to hand in an open order, and would also let
            // a wrong second credit show.
            game.StartAsReturningPlayer();
            game.Wait(3);
            Assert.Equal((expected, expected, 0), (Paid, StoredPaid(game), Orders.ReadOpen().Count));
        });
    }

    /// <summary>
    /// An order for later takes its price from the allowance at once: 5,000 - 480 = 4,520 while no
    /// crystals have come. The three purchases after it bring 4,480 and leave 40. The restart then
    /// delivers the first 480, which makes 4,960.
    /// </summary>
    [Fact]
    public void AnOrderForTheNextStartComesThenBesideAllThatWasBoughtSince() => Journey.Play(game =>
    {
        game.StartAt("shop-store", stop => stop.Arranged(BeMinor));
        game.Tap("laterBtn");
        game.WaitForText(LanguageManager.Get("storeKept"));
        Assert.Equal((0, 4_520), (Paid, DataManage.GetInstance().paymentDegree));

        Buy(game, "item_1");
        game.Answer("shopBuySccuess");
        Buy(game, "item_3");
        game.Answer("shopBuySccuess");
        Buy(game, "item_2");
        game.Answer("shopBuySccuess");
        Assert.Equal((4_480, 40), (Paid, DataManage.GetInstance().paymentDegree));

        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        // The delivery is announced without a tap in the shop, so the card has to name the product
        // that has come.
        game.WaitForBox("shopBuySccuess");
        Assert.Equal(Ware.Of(Medium)!.Name, game.Find<WareCard>()?.wareName.Value);
        Assert.Equal((4_960, 0), (Paid, Orders.ReadOpen().Count));
    });

    /// <summary>
    /// With 4,900 spent, only 100 of the 5,000 is left, and item_1 for 480 is refused. Five minutes
    /// later the new month has begun, and the same purchase must pass without the shop being opened
    /// anew.
    /// </summary>
    [Fact]
    public void TheNewMonthsAllowanceCountsInAShopThatIsStillOpen() => Journey.Play(game =>
    {
        // The month turns at midnight of UTC+9, so the clock starts at 23:55 on 30 April there.
        var may = new DateTimeOffset(2026, 5, 1, 0, 0, 0, TimeSpan.FromHours(9));
        game.StartAt("shop-crystal", stop => stop.Before(early => early.Server.Now = may.AddMinutes(-5)).Arranged(draft =>
        {
            BeMinor(draft);
            draft.Player.State<MonthsSpending>().Yen = 4_900;
        }));
        TryToBuy();
        game.Answer("chaoguokejingoumaixiandu");

        // While the game asks whether the allowance has grown, nothing else can be chosen.
        game.Server.Now += TimeSpan.FromMinutes(5);
        // Holds the server's answer back for longer than the 0.2 seconds after which item_2 is
        // checked.
        game.Line.Delay = 0.5;
        TryToBuy();
        game.Wait(0.2);
        Assert.False(game.CanTap("item_2"));
        game.Tap("buyBtn");
        game.Answer("shopBuySccuess");
        // 5,000 - 480 = 4,520, so the 4,900 of the old month no longer counts.
        Assert.Equal((480, 4_520), (Paid, DataManage.GetInstance().paymentDegree));

        void TryToBuy()
        {
            game.Tap("item_1");
            game.Answer("shopBuySure");
        }
    });

    /// <summary>
    /// The server dies either before it has credited the order or after that but before its answer
    /// arrives. The game sees the same network error in both cases and must end with 480 after the
    /// new login.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AServerThatDiesDuringTheVerificationCreditsOnceWhenItIsBack(bool hasCredited) => Journey.Play(game =>
    {
        game.StartAt("shop-store");
        // Keeps the answer on its way for half a second, so that the kill comes before it.
        game.Line.Delay = 0.5;
        game.Tap("buyBtn");
        game.WaitUntil(() => hasCredited ? StoredPaid(game) == 480 : Orders.ReadOpen().Count == 1);
        game.Server.Kill();
        game.Line.Delay = 0;
        game.WaitForBox("wangluocuowu");
        game.Server.Start();
        game.Tap("MessageBox/enterBtn");
        game.LogIn();

        game.WaitUntil(() => Orders.ReadOpen().Count == 0);
        Assert.Equal((480, 480), (Paid, StoredPaid(game)));
        game.ExpectErrors("connection");
    });

    /// <summary>
    /// The player has nothing to revive with, is sent to buy, and presses the same button again
    /// after closing the shop. The defeat screen has to survive the purchase for that.
    /// </summary>
    [Fact]
    public void ADefeatedPlayerBuysCrystalsAndRevivesWithoutLeavingTheBattle() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft =>
        {
            ShopStops.BeAdult(draft);
            // Free crystals could pay for the revival, and the question about buying would not
            // come.
            draft.Player.FreeCrystals = 0;
        });
        game.StartQuest("5-4");
        game.WaitForControls();
        game.FellTheHeroes();
        var defeat = game.WaitFor<BattleStoryLose>();
        game.Wait(2);
        defeat.ReleveBtnClick();
        game.Answer("huafeishuijinfuhuoqueren");
        game.Answer("shuijinbuzhushifougoumai");

        Buy(game, "item_0");
        game.Answer("shopBuySccuess");
        game.Tap("CommonShopUI/btnClose");
        game.WaitUntil(() => game.Find<CommonShopUI>() == null);
        defeat.ReleveBtnClick();
        game.Answer("huafeishuijinfuhuoqueren");
        // item_0 brings 120 and the revival takes 50, which leaves 70.
        game.WaitUntil(() => Paid == 70 && game.Find<BattleStoryLose>() == null);
    });

    /// <summary>
    /// Tries four ways to fail in a row: a refused order for later, Back on the sheet, an order
    /// that cannot be written, and an unlisted product. The shop must be usable again after each,
    /// and no verification may be sent.
    /// </summary>
    [Fact]
    public void LeavingTheSheetOrAnOrderThatIsNotWrittenOrNotAcceptedBuysNothing() => Journey.Play(game =>
    {
        game.StartAt("shop-store");
        game.Line.Mishaps[ApiPaths.ORDER_AHEAD] = Mishap.Refused;
        game.Tap("laterBtn");
        game.Answer(ApiInfoCode.ServerFailure);
        Assert.Empty(Orders.ReadOpen());

        game.Tap("item_1");
        game.Answer("shopBuySure");
        game.WaitFor<PracticeStoreSheet>();
        game.PressBack();
        game.WaitForControl("item_0");
        Directory.Delete(Orders.Folder, recursive: true);

        // A file at the folder's path keeps the folder from being made again, so the order cannot
        // be written.
        SafeFile.Write(Orders.Folder, "a file in the folder's way");
        Buy(game, "item_0");
        game.WaitForText(LanguageManager.Get("storeFailed"));
        game.WaitForControl("item_0");

        Assert.False(PaymentManager.Instance.BuyProduct("yorunami.unlisted"));
        game.WaitForControl("item_0");
        Assert.Equal((0, 0), (Paid, Verifications(game)));
    });

    /// <summary>
    /// Buys once with the crystal shop opened from within the shop, and once with it opened from
    /// home.
    /// </summary>
    [Fact]
    public void TheCrystalShopAsksOnceAboveTheShopAndAlsoSellsPackagesAlone() => Journey.Play(game =>
    {
        game.StartAt("shop", stop => stop.Arranged(ShopStops.BeAdult));
        Offers.OpenCrystalShop();
        Buy(game, "CommonShopUI/item_0");
        game.Answer("shopBuySccuess");
        game.WaitForControl("CommonShopUI/item_0");
        // No message box may be left, which shows that the success was told only once.
        Assert.Equal((120, null), (Paid, MessageBoxManage.GetInstance().showData));

        game.WaitFor<CommonShopUI>().Close();
        game.Tap("header/btnClose");
        game.WaitForHome();
        Offers.OpenCrystalShop();
        ShopStops.ToTheRightEnd(game);
        game.Tap("item_6");
        Buy(game, "ShopPackageDetail/buyBtn");
        game.Answer("shopBuySccuess");
        // 120 from the first purchase and 480 from the package.
        Assert.Equal(600, Paid);
        Assert.True(game.All<ShopItemScript>().Last().isSelaOut);
    });

    /// <summary>
    /// Puts a bad receipt beside a good one and hands both in. The bad one is damaged, signed with
    /// another key, or genuine but beyond what a minor may spend; the good one must still bring its
    /// 480.
    /// </summary>
    [Theory]
    [InlineData("storeDamaged")]
    [InlineData("shopBuyFailed")]
    [InlineData(ApiInfoCode.CODE_992)]
    public void AnUnreadableForgedOrTooDearOrderIsToldOfOnceAndHindersNoPurchase(string fault) => Journey.Play(game =>
    {
        game.StartAt("shop-crystal", stop => stop.Arranged(BeMinor));
        LeaveReceipt("yorunami.crystals.10000", fault switch
        {
            "storeDamaged" => """{"Payload":"[]"}""",
            "shopBuyFailed" => StoreReceipt.ForNewOrder(Small, DataManage.Player.playerId, 0, "another key").Write(),
            _ => Order("yorunami.crystals.10000").receipt,
        });
        LeaveReceipt(Medium, Order(Medium).receipt);
        PaymentManager.Instance.Init(forceInit: true);
        game.Answer(fault);
        game.Answer("shopBuySccuess");
        Assert.Equal((480, 0), (Paid, Orders.ReadOpen().Count));

        // Starts the handing-in again. Buy answers no message about the old fault, so a second one
        // would be in its way.
        PaymentManager.Instance.Init(forceInit: true);
        Buy(game, "item_0");
        game.Answer("shopBuySccuess");
        Assert.Equal((600, 0), (Paid, Orders.ReadOpen().Count));
        // The bad receipt no longer counts as open, yet its content stays on the disk in exactly
        // one file.
        Assert.Single(Directory.GetFiles(Orders.Folder), file => File.ReadAllText(file).Contains("Payload"));
    });

    /// <summary>
    /// While the game is paused, a purchase reported by the store is not verified, and a new one is
    /// turned down.
    /// </summary>
    [Fact]
    public void APurchaseWaitsOutAPauseAndIsVerifiedOnce() => Journey.Play(game =>
    {
        game.StartAt("shop-crystal", stop => stop.Arranged(ShopStops.BeAdult));
        game.Host.SetPaused(true);
        game.Wait(0.1);
        ((IStoreListener)PaymentManager.Instance).ProcessPurchase(Order(Small));
        game.Wait(1);
        Assert.Equal((0, false), (Verifications(game), PaymentManager.Instance.BuyProduct(Medium)));

        game.Line.Delay = 1;
        game.Host.SetPaused(false);
        game.Wait(0.5);
        // Asks for a check while the first verification is still on its way, with one second of
        // delay and half of it gone. It must not send a second.
        PaymentManager.Instance.CheckProduct();
        game.Answer("shopBuySccuess");
        game.Wait(3);
        Assert.Equal((120, 1), (Paid, Verifications(game)));
    });

    /// <summary>
    /// The refused verification leaves the order open. The check for the next player must neither
    /// send it nor remove it, so both counts stay at 1.
    /// </summary>
    [Fact]
    public void AnOpenOrderIsNotHandedInForTheNextPlayerOfTheDevice() => Journey.Play(game =>
    {
        game.StartAt("shop-store");
        // Keeps the first player's book, because Orders would follow the changed id below.
        var orders = Orders;
        game.Line.Mishaps[ApiPaths.SEND_ANDROID_PRODUCT_INFO] = Mishap.Refused;
        game.Tap("buyBtn");
        game.Answer(ApiInfoCode.ServerFailure);
        game.WaitForText(Failure);
        game.Tap("MessageBox/enterBtn");

        DataManage.Player.playerId++;
        PaymentManager.Instance.CheckProduct();
        game.Wait(1);

        Assert.Equal((1, 1), (Verifications(game), orders.ReadOpen().Count));
    });

    /// <summary>
    /// The order is placed either before or after the handover code is issued, and must reach the
    /// account in its new profile either way. In between, a stranger with the same player id plays
    /// in the old folder and must not receive it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOpenOrderFollowsItsPlayerToAnotherProfile(bool isBoughtBeforeTheCode)
    {
        using var server = new TestServer();
        using var newStore = new TestServer();
        using var first = new Installation(server);
        using var second = new Installation(neighbour: first);
        PreparedAccount moved = null!;
        first.Play(game =>
        {
            game.StartAt("shop-store");
            var code = isBoughtBeforeTheCode ? null : server.IssueHandover(game.Account);
            game.Tap("laterBtn");
            game.WaitUntil(() => Orders.ReadOpen().Count == 1);
            moved = server.TakeOver(game.Account, code ?? server.IssueHandover(game.Account));
        });

        // A new store in the same folder begins with the same ids.
        first.Server = newStore;
        Directory.Delete(Path.Combine(first.ProfileFolder, "Resources"), recursive: true);
        first.Play(game =>
        {
            // Ids alone cannot tell the two players apart, so the other name has to: the book is
            // opened by id and name.
            game.StartAs(Prepared.MidGame, ShopStops.BeAdult, name: "ユウキ");
            Offers.OpenCrystalShop();
            Buy(game, "item_1", "laterBtn");
            game.WaitUntil(() => Orders.ReadOpen().Count == 1);
            game.Wait(3);
            // Equal ids prove that the clash is real; the stranger gets no crystals and hands
            // nothing in.
            Assert.Equal((moved.PlayerId, 0, 0), (DataManage.Player.playerId, Paid, Verifications(game)));
        });
        second.Play(game =>
        {
            game.StartAs(moved);
            game.WaitUntil(() => Paid == 480);
            Assert.Equal((480, 0), (StoredPaid(game), Orders.ReadOpen().Count));
        });
    }

    [Fact]
    public void AnOrderThatTwoProfilesHandInAtOnceIsCreditedOnce()
    {
        using var first = new Installation();
        using var second = new Installation(neighbour: first);
        first.Play(game =>
        {
            game.StartAt("shop-store");
            // Holds the first game's verification back for five seconds, so that the second
            // profile can hand the same order in meanwhile.
            game.Line.Delay = 5;
            game.Tap("buyBtn");
            game.WaitUntil(() => Verifications(game) == 1);
            game.StartBeside(game.Account, second).Do(newer =>
            {
                newer.StartAs(game.Account);
                newer.WaitUntil(() => Orders.ReadOpen().Count == 0);
                // Longer than the delay of five seconds, so the first game's request has also
                // arrived before the balance is compared.
                newer.Wait(10);
                Assert.Equal((1, 480, 480), (Verifications(newer), Paid, StoredPaid(newer)));
            });
        });
    }

    /// <summary>
    /// The store is started once with the game and once more by the purchase, hence 2. The purchase
    /// itself still fails, but the list of products must not be doubled by the second start.
    /// </summary>
    [Fact]
    public void AStoreThatFailsAtOnceIsStartedAgainByTheNextPurchase() => Journey.Play(game =>
    {
        var store = new ClosedStore();
        game.Host.Provide<IStoreClient>(store);
        game.StartAs(Prepared.MidGame);

        Assert.False(PaymentManager.Instance.BuyProduct(Small));
        Assert.Equal((2, 7), (store.Starts, PaymentManager.Instance.productIDs.Count));
    });

    /// <summary>
    /// Ends with the tap on the sheet and does not wait for the result. With laterBtn as the
    /// choice, the order is left for a later delivery.
    /// </summary>
    private static void Buy(Journey game, string control, string choice = "buyBtn")
    {
        game.Tap(control);
        game.Answer("shopBuySure");
        game.Tap("PracticeStoreSheet/" + choice);
    }

    /// <summary>
    /// Gives an age with an allowance of 5,000 a month, on which the sums in the tests rest.
    /// </summary>
    private static void BeMinor(Draft draft) => draft.Player.State<Spending>().Birthday = new DateOnly(2015, 4, 12);

    // Leaves an order as older games did, which named its file by the product.
    private static void LeaveReceipt(string product, string text) =>
        SafeFile.Write(Path.Combine(Orders.Folder, product + ".receipt"), text);

    /// <summary>
    /// Signed with the game's own key for the current player, so it counts as genuine, unlike the
    /// one made with another key.
    /// </summary>
    private static StoreProduct Order(string product) => new(product, receipt: StoreReceipt.ForNewOrder(
        product, DataManage.Player.playerId, 0, ServiceConfigUtil.Common.StoreKey).Write());

    private static int StoredPaid(Journey game) => game.Server.Read(DataManage.Player.playerId, player => player.PaidCrystals);

    private static int StoredSpending(Journey game) =>
        game.Server.Read(DataManage.Player.playerId, player => player.State<MonthsSpending>().Yen);

    /// <summary>
    /// Counts the requests sent, whatever came of them: a refused one counts too.
    /// </summary>
    private static int Verifications(Journey game) =>
        game.Line.Requests.Count(request => request.Path == ApiPaths.SEND_ANDROID_PRODUCT_INFO);

    /// <summary>
    /// Reports its failure from within Initialize, before that call returns, and counts how often
    /// it was started.
    /// </summary>
    private sealed class ClosedStore : IStoreClient
    {
        public int Starts { get; private set; }

        public void Initialize(IStoreListener listener, StoreConfiguration configuration)
        {
            Starts++;
            listener.OnInitializeFailed("closed");
        }
    }
}
