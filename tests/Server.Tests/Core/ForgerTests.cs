/*
 * Tries the Forger on a feature whose handlers each have one known fault. The test starts a server
 * with Careless added, joins a player, and lets the Forger vary a request that is valid for her.
 * It passes when one of the reported faults contains the expected text.
 */
namespace Yorunami.Server.Tests;

/// <summary>
/// The tour has every request forged, to find handlers that trust their caller. These tests show that such handlers are found.
/// </summary>
public sealed class ForgerTests
{
    [Theory]
    [InlineData("/careless/open", "needs no login")]
    [InlineData("/careless/trusting", "lets another player act")]
    [InlineData("/careless/unbounded", "IndexOutOfRangeException")]
    [InlineData("/careless/lenient", "accepts count = one")]
    [InlineData("/careless/slow", "keeps everybody waiting")]
    public void ACarelessHandlerIsFoundOut(string path, string fault)
    {
        using var server = new TestServer(extras: typeof(Careless));
        var client = new BareClient(server);
        client.Join();

        // The true request suits the handlers: the owner is the caller herself, and count 1 picks
        // "one" from the array of two, where 2 would be out of range.
        var faults = new Forger(server, BareClient.Request(path, new { owner = client.PlayerId, count = 1 })).Attack(client.End);
        Assert.Contains(faults, found => found.Contains(fault));
    }

    private sealed class Careless(PlayerStore players) : Feature
    {
        public override void AddRoutes(Routes routes)
        {
            routes.AddOpen("/careless/open", _ => { });
            routes.Add("/careless/trusting", call => players.Get(call.Int("owner")).Gold++);
            routes.Add("/careless/unbounded", call => call.Answer["word"] = new[] { "none", "one" }[call.Int("count")]);
            routes.Add("/careless/lenient", call => call.Answer["count"] = int.TryParse(call.Text("count"), out var n) ? n : 0);
            // The clamp keeps a forged count from asking for a negative or boundless array, so the
            // handler is slow but does not fail.
            routes.Add("/careless/slow", call =>
                call.Answer["room"] = new byte[Math.Clamp(call.Int("count"), 0, 60_000_000)].Length);
        }
    }
}
