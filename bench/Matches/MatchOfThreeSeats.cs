using System.Diagnostics;
using System.Text.Json.Nodes;
using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The share of a core that the server's ticks take while three townspeople play a match, beside its ticks without one.
/// The person only watches.
/// </summary>
internal sealed class MatchOfThreeSeats : Benchmark
{
    private const int Matches = 9;

    public override string Unit => "%";
    public override Limit Limit => Limit.Absolute(1);

    public override double Ours()
    {
        using var server = new TestServer(townspeople: Townspeople.Still);
        var account = server.Prepare(Prepared.MidGame);
        using var main = new BareClient(server);
        main.LogIn(account.PlayerId, account.Code);
        main.Tell(ApiPaths.CHANGE_PLAYER_STATUS, new { status = Presence.Matching });
        return Timing.Median([.. Enumerable.Range(0, Matches).Select(_ => Watch(server, main))]);
    }

    public override double Baseline()
    {
        using var server = new TestServer(townspeople: Townspeople.Still);
        var end = server.Now.AddMinutes(10);
        return ShareOfACore(server, () => server.Now < end);
    }

    private static double Watch(TestServer server, BareClient main)
    {
        using var pvp = main.Beside();
        var playerId = main.PlayerId;
        var pbm = server.Read(playerId, player => server.Get<PvpProfiles>().Enter(player, Team.PlacesOf(TeamKind.Pvp)).Text);
        pvp.Ask(ApiPaths.PVP_FIND_FRIEND, new { playerId, pbm });
        var partnerId = (int)JsonNode.Parse((string)NextPush()["content"]!)!["playerId"]!;
        pvp.Tell(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE, new { playerIdOne = playerId, playerIdTwo = partnerId });
        pvp.Tell(ApiPaths.PVP_READY, new { playerId, redisKey = (string)NextPush()["redisKey"]! });

        var matches = server.Get<Matches>();
        return ShareOfACore(server, () => matches.Holds(partnerId));

        JsonNode NextPush()
        {
            server.Advance(TimeSpan.FromSeconds(3.1));
            return pvp.TakePushes().Single();
        }
    }

    private static double ShareOfACore(TestServer server, Func<bool> goesOn)
    {
        var (began, watch) = (server.Now, Stopwatch.StartNew());
        while (goesOn()) server.Now += GameServer.TickInterval;
        return 100 * (watch.Elapsed / (server.Now - began));
    }
}
