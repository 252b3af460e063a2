/*
 * Makes signed receipts with Order, hands them to the server through the same requests as a
 * client, and checks the reply codes, the crystals and the allowance left this month. Hand asks
 * for the goods at once, while OrderAhead only announces the receipt. A purchase needs a birthday
 * first, because without one it is beyond the allowance. Several tests restart the server or lose
 * its store in between, after which the player has to log in again.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>Buying crystals with receipts of the practice store, within what the player's age allows.</summary>
public sealed class PaymentTests : ServerTest
{
    /// <summary>
    /// Small takes 480 yen of the allowance and brings 480 paid and 20 free crystals, which turns
    /// the starting (0, 300) into (480, 320). Large takes 5,000 yen and brings 5,000 paid ones.
    /// </summary>
    private const string Small = "yorunami.crystals.480", Large = "yorunami.crystals.5000", TrialSet = "yorunami.trial-set";

    /// <summary>
    /// Runs after the base constructor has logged the player in. The ages and month ends below are
    /// all reckoned from this day.
    /// </summary>
    public PaymentTests() => Server.Now = DateTimeOffset.Parse("2027-03-15 12:00 +09:00");

    private (int Paid, int Free) Crystals => Read(player => (player.PaidCrystals, player.FreeCrystals));

    [Fact]
    public void AReceiptIsCreditedOnceAlsoOverARestart()
    {
        SetBirthday("19990412");
        var receipt = Order(Small);

        Assert.Equal([ApiInfoCode.SUCCESS, AlreadyCredited], [Hand(receipt).Code, Hand(receipt).Code]);
        Server.Restart();
        LogInAgain();
        Assert.Equal(AlreadyCredited, Hand(receipt).Code);
        Assert.Equal((480, 320), Crystals);
    }

    [Fact]
    public void WhatWasPaidForOutlastsTheLossOfTheStore()
    {
        SetBirthday("19990412");
        var receipt = Order(Small);
        Hand(receipt);

        Server.Damage(StoreHarm.Lost);
        Server.Start();
        LogInAgain();

        // Both must come back after the loss: the crystals, and the knowledge that this order has
        // been credited, or the receipt could be used twice.
        Assert.Equal((480, 320), Crystals);
        Assert.Equal(AlreadyCredited, Hand(receipt).Code);
    }

    [Fact]
    public void AnOrderIsTheSameInEitherFormOfReceipt()
    {
        SetBirthday("19990412");
        var receipt = Order(Small);

        // Here the whole receipt travels as one text. The refused attempts don't use the order up,
        // and once it is credited in this form the other form is refused too.
        Assert.Equal(PurchaseRefused, HandAsText("{}"));
        Assert.Equal(PurchaseRefused, HandAsText((receipt with { Signature = "" }).Write()));
        Assert.Equal(ApiInfoCode.SUCCESS, HandAsText(receipt.Write()));
        Assert.Equal(AlreadyCredited, Hand(receipt).Code);
        Assert.Equal((480, 320), Crystals);

        string HandAsText(string text) => Sora.Ask(ApiPaths.SEND_IOS_PRODUCT_INFO, new { platform = 1, receipt = text }).Code;
    }

    [Fact]
    public void AReceiptHasOnlyTheSignedOrderAndItsSignature()
    {
        var payload = (string)JsonNode.Parse(Order(Small).Write())!["Payload"]!;

        Assert.Equal(["json", "signature"], JsonNode.Parse(payload)!.AsObject().Select(part => part.Key));
    }

    [Fact]
    public void AForgedOrForeignReceiptCreditsNothing()
    {
        SetBirthday("19990412");
        var real = Order(Small);
        // In turn: a changed product under the old signature, no signature, a signature of other
        // content, a wrong key, an unknown product, an empty one, and a valid receipt of another
        // player. The real receipt is never handed in, so the crystals stay as they were.
        StoreReceipt[] bad =
        [
            real with { Json = real.Json.Replace(Small, Large) }, real with { Signature = "" }, new("{}", real.Signature),
            StoreReceipt.ForNewOrder(Small, Sora.PlayerId, Now, "another key"), Order("yorunami.unknown"), Order(""),
            Order(Small, Join("ウミ").PlayerId),
        ];

        Assert.All(bad, receipt => Assert.Equal(PurchaseRefused, Hand(receipt).Code));
        Assert.Equal((0, 300), Crystals);
    }

    /// <summary>
    /// On 2027-03-15 the limits change at 16 and 18, on the birthday itself. Born on 2011-03-16 the
    /// player is still 15 and may spend 5,000; born a day earlier they are 16 and may spend 20,000.
    /// The same step at 18 lifts the limit.
    /// </summary>
    [Theory]
    [InlineData("20110316", 5_000)]
    [InlineData("20110315", 20_000)]
    [InlineData("20090316", 20_000)]
    [InlineData("20090315", BirthDate.NoLimit)]
    [InlineData("19270101", BirthDate.NoLimit)]
    [InlineData("20240229", 5_000)]
    [InlineData("20270314", 5_000)]
    public void TheAllowanceFollowsTheAgeAndTheDateIsGivenOnce(string birthday, int allowance)
    {
        Assert.Equal(BirthDate.NotGivenYet, AllowanceIn(LogInAgain()));
        Assert.Equal(allowance, AllowanceIn(SetBirthday(birthday)));
        Assert.Equal(ApiInfoCode.BadRequest, SetBirthday("19800101").Code);
    }

    [Fact]
    public void OnlyARealPastDateInEightDigitsIsTaken()
    {
        // Today doesn't count as past, and years before 1927 are refused. The rest are dates that
        // don't exist, such as February 29 of 2023, and texts that aren't eight ASCII digits,
        // among them full-width ones.
        string[] wrong =
        [
            "20270315", "20270316", "19261231", "20230229", "19990012", "19990400",
            "1999+4+2", "1999 4 2", "1999041", "", "１９９９０４１２",
        ];
        Assert.All(wrong, birthday => Assert.Equal(ApiInfoCode.BadRequest, SetBirthday(birthday).Code));
    }

    [Fact]
    public void AnOrderBeyondTheAllowanceWaitsForTheNextMonth()
    {
        var first = Order(Large);
        var second = Order(Small);
        Assert.Equal(BeyondAllowance, Hand(first).Code);
        SetBirthday("20150101");
        // The refusal above didn't use the order up, so it succeeds now and takes all 5,000.
        // Handed in again it is AlreadyCredited rather than BeyondAllowance, so that check comes
        // first.
        Assert.Equal(0, AllowanceIn(Hand(first)));
        Assert.Equal([AlreadyCredited, BeyondAllowance], [Hand(first).Code, Hand(second).Code]);

        // Moves the clock from March 15 to April 1, when the allowance is whole again.
        Server.Now += TimeSpan.FromDays(17);
        Assert.Equal(5_000, AllowanceIn(Sora.Ask(ApiPaths.DISCOUNT_REFRESH_NATURALLY, new { playerId = Sora.PlayerId })));
        Assert.Equal(4_520, AllowanceIn(Hand(second)));
        Assert.Equal(5_480, Crystals.Paid);
    }

    [Fact]
    public void WhatIsOrderedAheadCountsAtOnceAndIsGivenOnceWhateverIsBoughtMeanwhile()
    {
        SetBirthday("20150101");
        var large = Order(Large);
        var set = Order(TrialSet);

        // Announcing the set takes 480 of the 5,000 yen but brings no crystals yet. It also uses
        // up the set's single sale, and leaves too little for the large order.
        Assert.Equal((4_520, 0), (AllowanceIn(OrderAhead(set)), Crystals.Paid));
        Assert.Equal([LimitReached, BeyondAllowance], [Hand(Order(TrialSet)).Code, OrderAhead(large).Code]);

        // The rest of the month's allowance is spent, and then the store is lost.
        while (Hand(Order(Small)).Code == ApiInfoCode.SUCCESS) { }
        Server.Damage(StoreHarm.Lost);
        Server.Start();
        LogInAgain();
        // Nine small orders fit into the 4,520 yen (4,320), and the tenth is refused with 200
        // left. The set below costs more than that, yet it is given, as its yen were counted when
        // it was announced.
        var paid = Crystals.Paid;

        Assert.Equal(ApiInfoCode.SUCCESS, OrderAhead(set).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, Hand(set).Code);
        Assert.Equal(AlreadyCredited, Hand(set).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, OrderAhead(set).Code);
        Assert.Equal(paid + 480, Crystals.Paid);
    }

    [Fact]
    public void WhatAnOlderGameHasCreditedStaysSoAndWhatItHasPromisedIsGivenBeyondTheAllowance()
    {
        SetBirthday("20150101");
        var credited = Order(Small);
        Hand(credited);
        // The server has to be down while its database is changed. Without the column and the
        // migration's record, the next start finds the table as it was before that migration and
        // runs it again.
        Server.Kill();
        using (var old = new Database(Path.Combine(Server.Settings.StoreFolder, "server.db")))
            old.Execute("ALTER TABLE orders DROP COLUMN is_open; DELETE FROM migrations WHERE name = 'orders-2'");
        Server.Start();
        LogInAgain();
        Assert.Equal(AlreadyCredited, Hand(credited).Code);

        var json = $$"""
            {"orderId":"1","productId":"{{Large}}","playerId":{{Sora.PlayerId}},"purchaseTime":1,"playerName":"ソラ"}
            """;
        var key = Encoding.UTF8.GetBytes(Server.Settings.Service.Common.StoreKey);
        // The signature covers the exact bytes of the text, so json must be sent just as it was
        // signed, with the playerName that it holds.
        var signature = HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(json));

        // 4,520 yen are left and the order costs 5,000. It is credited all the same, and the
        // allowance stops at 0 instead of falling to -480.
        Assert.Equal(0, AllowanceIn(Hand(new(json, Convert.ToBase64String(signature)))));
        Assert.Equal(5_480, Crystals.Paid);
    }

    [Fact]
    public void TheTrialSetIsSoldOnce()
    {
        SetBirthday("19990412");

        // These are two different orders, so the second is refused for the limit and not as a
        // receipt that was used before.
        Assert.Equal([ApiInfoCode.SUCCESS, LimitReached], [Hand(Order(TrialSet)).Code, Hand(Order(TrialSet)).Code]);
        Assert.Equal((480, 1), Read(player => (player.PaidCrystals, player.Items[30006])));
    }

    // What the player may still spend this month, in yen.
    private static int AllowanceIn(Reply reply) => (int)reply.Update["playmentDegree"]!;

    // Buys something in the practice store, which gives a receipt for it.
    private StoreReceipt Order(string product, int? playerId = null) =>
        StoreReceipt.ForNewOrder(product, playerId ?? Sora.PlayerId, Now, Server.Settings.Service.Common.StoreKey);

    private Reply SetBirthday(string birthday) => Sora.Ask(ApiPaths.AGE_CHECK, new { playerId = $"{Sora.PlayerId}", birthday });

    // Hands a receipt in, for which the server gives what was bought.
    private Reply Hand(StoreReceipt receipt) => Send(ApiPaths.SEND_ANDROID_PRODUCT_INFO, receipt);

    // Announces a receipt that is handed in only at the game's next start.
    private Reply OrderAhead(StoreReceipt receipt) => Send(ApiPaths.ORDER_AHEAD, receipt);

    /// <summary>
    /// Both requests take the same form. The signed text goes out unchanged beside its signature,
    /// and the ids as text.
    /// </summary>
    private Reply Send(string path, StoreReceipt receipt)
    {
        var form = new { playerId = $"{Sora.PlayerId}", platform = 2, signature = receipt.Signature, signedData = receipt.Json };
        return Sora.Ask(path, form);
    }
}
