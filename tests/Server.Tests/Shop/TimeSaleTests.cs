/*
 * Reads the player's current offers from the server and buys or renews them through client
 * requests. A line-up is renewed free of charge once its time is over, or earlier for crystals.
 * The tests tell one line-up from the next by the refreshTime in the reply.
 */
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>The time sale, whose offers change every six hours.</summary>
public sealed class TimeSaleTests : ServerTest
{
    // The offers that only players from rank 20 on get.
    private static readonly int[] FromRankTwenty = [12, 20];

    private List<int> Offers => Read(player => player.State<Lineup>().Offers.ToList());

    [Fact]
    public void ALineUpIsTenDifferentOffersForTheRankAndLastsItsHours()
    {
        var first = TimeOf(LogInAgain());
        // Except also drops duplicates, so the second 10 proves that the offers all differ and
        // that none is for rank 20 or above.
        Assert.Equal((10, 10), (Offers.Count, Offers.Except(FromRankTwenty).Count()));

        Server.Now += TimeSpan.FromHours(6) - TimeSpan.FromSeconds(3);
        Assert.Equal(first, TimeOf(Ask(ApiPaths.DISCOUNT_REFRESH_NATURALLY)));
        // Two seconds before the six hours are over the line-up is already renewed, while three
        // seconds before it was not.
        Server.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(Now, TimeOf(Ask(ApiPaths.DISCOUNT_REFRESH_NATURALLY)));
    }

    [Fact]
    public void AnOfferIsSoldOnceUntilCrystalsBuyANewLineUp()
    {
        const int Sheets = 11;
        var first = TimeOf(LogInAgain());
        Change(player =>
        {
            // Sheets cost 12,000 gold, so this pays for them twice, and after the first time offer
            // 1 is too dear. A new line-up costs 20 crystals: 39 pay for one, and the 19 left are
            // too few for another.
            player.Gold = 24_000;
            player.FreeCrystals = 39;
            player.State<Lineup>().Offers = [Sheets, 1];
        });

        Assert.Equal("11", (string)Buy(Sheets).Update["discountShop"]!["haveBuyIds"]!);
        Assert.Equal(LimitReached, Buy(Sheets).Code);
        // Offer 12 exists but is not in this line-up, whereas 99 is no offer at all, hence the
        // different codes.
        Assert.Equal(LineupOver, Buy(FromRankTwenty[0]).Code);
        Assert.Equal(BadRequest, Buy(99).Code);
        Assert.Equal(TooLittleGold, Buy(1).Code);
        Assert.True(TimeOf(Ask(ApiPaths.DISCOUNT_REFRESH)) > first);
        Assert.Equal(TooFewCrystals, Ask(ApiPaths.DISCOUNT_REFRESH).Code);
        // With Sheets on offer again, the sale succeeds only if the new line-up has forgotten what
        // was bought in the old one.
        Change(player => player.State<Lineup>().Offers = [Sheets]);
        Assert.Equal(SUCCESS, Buy(Sheets).Code);
        Assert.Equal((0, 19), Read(player => (player.Gold, player.Crystals)));

        Server.Now += TimeSpan.FromHours(6);
        Assert.Equal(SUCCESS, Ask(ApiPaths.DISCOUNT_REFRESH).Code);
        Assert.Equal(19, Read(player => player.Crystals));
    }

    private static long TimeOf(Reply reply) => (long)reply.Update["discountShop"]!["refreshTime"]!;

    private Reply Ask(string path) => Sora.Ask(path, new { playerId = $"{Sora.PlayerId}" });

    private Reply Buy(int discountId) => Sora.Ask(ApiPaths.DISCOUNT_SHOP_BUY, new { playerId = $"{Sora.PlayerId}", discountId });
}
