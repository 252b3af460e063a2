/*
 * Buys offers by their ids through client requests and compares the reply codes with what the
 * player then owns. Change first sets up the player's crystals, gold or places, since a new player
 * has just 300 crystals. The tests of limits move the clock to the end of a period and check the
 * second before it and the moment itself. The shop and the exchange have requests and histories of
 * their own, read through History and by the last test.
 */
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>Buying in the shop and in the exchange, and how often a player may.</summary>
public sealed class ShopTests : ServerTest
{
    private const int UnitRoom = 310027, ArenaTickets = 310016, Stamina = 310011, Gold = 310014, Sheets = 310015;
    private const int Daruma = 310017, Postcard = 310018, StarterSet = 310031, WeeklySet = 310032, CoinsToGold = 319006;
    private const int MetronomeAlone = 310012, Metronome = 30008, Bell = 30009;

    [Theory]
    [InlineData(UnitRoom, "unitGridNum", 105, 250)]
    [InlineData(ArenaTickets, "arenaEn", 14, 250)]
    public void APurchaseIsChargedGrantedAndStored(int shopId, string key, int expected, int crystals)
    {
        // With full energy the tickets would be refused as AlreadyFull. From 9 they lead to 14,
        // for 50 crystals.
        Change(player => player.ArenaEnergy = new(9, Now));
        var bought = Buy(shopId).Player;
        Assert.Equal((crystals, expected), ((int)bought["totalCoin"]!, (int)bought[key]!));

        Server.Restart();
        var stored = LogInAgain().Player;
        Assert.Equal((crystals, expected), ((int)stored["totalCoin"]!, (int)stored[key]!));
    }

    [Fact]
    public void WithoutTheCrystalsNothingIsGranted()
    {
        // Each purchase costs 50 crystals and adds five places, so 300 crystals pay for six, from
        // 100 places to 130, and the seventh is refused.
        var codes = Enumerable.Range(0, 7).Select(_ => Buy(UnitRoom).Code).ToList();

        Assert.Equal([.. Enumerable.Repeat(SUCCESS, 6), TooFewCrystals], codes);
        Assert.Equal(130, Read(player => player.UnitBoxSize));
    }

    [Theory]
    [InlineData(310001, BadRequest)] // for real money
    [InlineData(310007, BadRequest)]
    [InlineData(7, BadRequest)]
    [InlineData(Stamina, AlreadyFull)]
    [InlineData(ArenaTickets, AlreadyFull)]
    [InlineData(UnitRoom, LimitReached)]
    [InlineData(Daruma, BoxFull)]
    [InlineData(Sheets, TooLittleGold)]
    [InlineData(CoinsToGold, TooFew)]
    [InlineData(StarterSet, TooFewCrystals)]
    public void ARefusalTakesNothingAndCountsNothing(int shopId, string code)
    {
        // Puts the player where each offer meets its own refusal: for Daruma the box has just as
        // many places as units, for the others it has the most places there can be, which stops
        // UnitRoom. Without gold Sheets can't be paid for, and the 300 crystals are too few for
        // StarterSet.
        Change(player =>
        {
            player.UnitBoxSize = shopId == Daruma ? player.Units.Count : UnitBox.MostUnitPlaces;
            player.Gold = 0;
        });

        Assert.Equal(code, Buy(shopId).Code);
        Assert.Equal((300, 0), Read(player => (player.Crystals, player.State<Purchases>().Shop.Count)));
    }

    [Fact]
    public void APackageBringsAllItsProducts()
    {
        // This is the exact price of the set, so nothing is left over.
        Change(player => player.FreeCrystals = 500);

        Assert.Equal(SUCCESS, Buy(StarterSet).Code);
        Assert.Equal((0, 1), Read(player => (player.Crystals, player.Items[30006])));
        // One product goes straight to the items, while the two boosts arrive as the last two
        // mails, in this order.
        var mailed = Read(player => player.State<MailBox>().Mails.TakeLast(2).Select(mail => mail.Gift.MasterId).ToList());
        Assert.Equal([Metronome, Bell], mailed);
    }

    [Fact]
    public void ABoostThatIsBoughtByItselfRunsAtOnceAndOneOfASetWhenItIsUsed()
    {
        Change(player => player.FreeCrystals = 600);
        Buy(StarterSet);
        // The set's boosts are still in the mail, so neither runs.
        Assert.Equal((0, 0), Read(player => (player.ExperienceBoostEnd, player.GoldBoostEnd)));

        Buy(MetronomeAlone);
        // The last mail is still the set's bell, because the metronome bought alone starts without
        // a mail. Opening it starts the second boost, so both ways of starting one are covered.
        var msgId = Read(player => player.State<MailBox>().Mails[^1].Id);
        Sora.Demand(ApiPaths.BOX_MAIL_ITEM, new { msgId, msgType = (int)MailKind.Player });
        Assert.Equal((true, true), Read(player => (player.ExperienceBoostEnd > Now, player.GoldBoostEnd > Now)));
    }

    /// <summary>The offers are bought on Wednesday, the 10th of March 2027, at noon.</summary>
    [Theory]
    [InlineData(Gold, 3, "2027-03-11 00:00")]
    [InlineData(WeeklySet, 1, "2027-03-14 00:00")]
    [InlineData(Postcard, 1, "2027-04-01 00:00")]
    [InlineData(Daruma, 1, "2027-03-17 12:00")]
    public void ALimitHoldsUntilItsPeriodIsOver(int shopId, int limit, string end)
    {
        // Gold is limited by the day, WeeklySet by a week that begins on Sunday, and Postcard by
        // the calendar month. Daruma's seven days run from the purchase itself, so its limit ends
        // at noon and not at midnight.
        Server.Now = DateTimeOffset.Parse("2027-03-10 12:00 +09:00");
        Change(player => player.FreeCrystals = 10_000);
        Assert.All(Enumerable.Range(1, limit), count => Assert.Equal(count, (int)History(Buy(shopId))["amount"]!));

        Server.Now = DateTimeOffset.Parse(end + " +09:00").AddSeconds(-1);
        Assert.Equal(LimitReached, Buy(shopId).Code);
        Server.Now += TimeSpan.FromSeconds(1);
        // Once the period is over the shop still lists the offer, but with an amount of 0, and the
        // next purchase counts from 1 again.
        Assert.Equal(0, (int)History(LogInAgain())["amount"]!);
        Assert.Equal(1, (int)History(Buy(shopId))["amount"]!);
    }

    /// <summary>
    /// The end that is announced and the rule that counts must agree to the second, or the shop
    /// would refuse an offer that it shows as free. The days include a week that runs into the next
    /// year and the last day of February.
    /// </summary>
    [Theory]
    [InlineData(PeriodUnit.Day, 2027, 3, 10)]
    [InlineData(PeriodUnit.Week, 2027, 3, 10)]
    [InlineData(PeriodUnit.Week, 2026, 12, 30)]
    [InlineData(PeriodUnit.Month, 2027, 2, 28)]
    public void ALimitIsLiftedWhenTheShopHasSaidThatItWouldBe(PeriodUnit unit, int year, int month, int day)
    {
        var limits = new PurchaseLimits(LimitKind.Calendar, 1, unit);
        var bought = new DateTime(year, month, day, 12, 0, 0);
        var end = limits.NextPeriodAfter(bought);
        Assert.Equal((1, 0), (limits.StillCounted(1, bought, end.AddSeconds(-1)), limits.StillCounted(1, bought, end)));
    }

    [Fact]
    public void TheExchangeTakesMedalsAndListsOnlyThisPeriodsCounts()
    {
        const string Key = "playerExchangeShopLimitHistories";
        const int Daily = 5, Monthly = 1, Unlimited = 7;
        Server.Now = DateTimeOffset.Parse("2027-03-10 12:00 +09:00");
        // One daily, one monthly and two unlimited purchases cost 1,090 together. The 10 medals
        // left are too few for a third unlimited one, which is refused for its price and not for a
        // limit.
        Change(player => player.Medals = 1_100);

        Assert.Equal([SUCCESS, LimitReached], new[] { Daily, Daily }.Select(id => Exchange(id).Code));
        Assert.Equal(SUCCESS, Exchange(Monthly).Code);
        Assert.Equal([SUCCESS, SUCCESS, TooFew], new[] { Unlimited, Unlimited, Unlimited }.Select(id => Exchange(id).Code));
        Assert.Equal(10, Read(player => player.Medals));

        Server.Now += TimeSpan.FromDays(1);
        var update = Sora.Ask(ApiPaths.DISCOUNT_REFRESH_NATURALLY, new { playerId = Sora.PlayerId }).Update;
        // The daily count lapsed overnight and the unlimited offer is not listed, so the monthly
        // one stands alone.
        Assert.Equal(Monthly, (int)Assert.Single(update[Key]!.AsArray())!["mExchangeShopId"]!);
    }

    // How often the player has bought the one offer that they have bought so far.
    private static System.Text.Json.Nodes.JsonNode History(Reply reply) =>
        Assert.Single(reply.Update["playerLimitShoppingHistories"]!.AsArray())!;

    private Reply Buy(int shopId) => Sora.Ask(ApiPaths.SHOP_BUYING, new { playerId = $"{Sora.PlayerId}", shopId });

    private Reply Exchange(int shopId) => Sora.Ask(ApiPaths.PVP_SHOP_BUY_ITEM, new { playerId = $"{Sora.PlayerId}", shopId });
}
