namespace Yorunami.Server.Tests;

public sealed class ShopTests : IDisposable
{
    private const int UnitRoom = 310027, ArenaEnergy = 310016;

    private readonly TestServer server = new();
    private BareClient client;

    public ShopTests()
    {
        client = new BareClient(server);
        client.Join();
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Log.Errors);
    }

    [Theory]
    [InlineData(UnitRoom, "unitGridNum", 105)]
    [InlineData(ArenaEnergy, "arenaEn", 15)]
    public void A_purchase_is_charged_granted_and_stored(int shopId, string key, int expected)
    {
        var bought = Buy(shopId).Player;
        Assert.Equal((250, expected), ((int)bought["totalCoin"]!, (int)bought[key]!));

        var stored = LogInAfterRestart().Player;
        Assert.Equal((250, expected), ((int)stored["totalCoin"]!, (int)stored[key]!));
    }

    [Fact]
    public void Without_the_crystals_nothing_is_granted()
    {
        var codes = Enumerable.Range(0, 7).Select(_ => Buy(UnitRoom).Code).ToList();

        Assert.Equal([.. Enumerable.Repeat(ApiInfoCode.SUCCESS, 6), ApiInfoCode.TooFewCrystals], codes);
        Assert.Equal(130, (int)LogInAfterRestart().Player["unitGridNum"]!);
    }

    [Theory]
    [InlineData(310001)] // for money
    [InlineData(310014)] // with a limit
    [InlineData(310031)] // a package
    [InlineData(7)]
    public void Other_entries_are_not_sold(int shopId)
    {
        Assert.Equal(ApiInfoCode.NotOffered, Buy(shopId).Code);
        Assert.Equal(300, (int)LogInAfterRestart().Player["totalCoin"]!);
    }

    private Reply Buy(int shopId) => client.Ask(ApiPaths.SHOP_BUYING, new { playerId = $"{client.PlayerId}", shopId });

    private Reply LogInAfterRestart()
    {
        var (id, code) = (client.PlayerId, client.AccountCode);
        server.Restart();
        client = new BareClient(server);
        return client.LogIn(id, code);
    }
}
