/*
 * Measures the slowest of 500 replies to one player while other connections have password guesses
 * pending. A test server prepares the store and is killed, then a host with real sockets runs on
 * its settings.
 */
using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>The longest that a player waits while fifty connections guess a take-over password, beside none guessing.</summary>
internal sealed class ReplyBesideGuesses : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(100);

    public override double Ours() => LongestWait(guessers: 50);

    public override double Baseline() => LongestWait(guessers: 0);

    private static double LongestWait(int guessers)
    {
        using var store = new TestServer();
        store.Kill();
        var service = SocketClient.OnFreePorts();
        var host = new ServerHost(store.Settings with { Service = service }, store.Log);
        host.StartAsync().Wait();
        using var player = new SocketClient(service);
        player.Register("ハルト");
        var record = player.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { leadPass = "pass" }).Answer["record"]!;
        // The code is the one just issued and only the password is wrong, so the guess concerns an
        // existing take-over.
        var guess = new { deviceToken = "d", leadCode = $"{record["leadCode"]}", leadPass = "guess", queryFlag = true };

        var strangers = Enumerable.Range(0, guessers).Select(_ => new SocketClient(service)).ToList();
        // Tell does not wait for a reply, so the guesses are sent before the player's first timed
        // request. With no guessers the list is empty and nothing is sent.
        strangers.ForEach(stranger => stranger.Tell(BareClient.Request(ApiPaths.DEVICE_CHANGE_VERIFY, guess)));
        var longest = Enumerable.Range(0, 500).Max(_ => Timing.Once(() => player.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE)));

        strangers.ForEach(stranger => stranger.Dispose());
        host.DisposeAsync().AsTask().Wait();
        return longest;
    }
}
