using System.Text.Json.Nodes;
using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// A server on which one person watches three townspeople play, match after match, while another asks for a list.
/// </summary>
internal sealed class WatchedClub : IDisposable
{
    private readonly BareClient main, bystander;
    private BareClient? pvp;
    private string key = "";
    private int partnerId;

    public WatchedClub()
    {
        main = LogIn("ハルト");
        bystander = LogIn("ユウキ");
    }

    public TestServer Server { get; } = new(townspeople: Townspeople.Still);

    /// <summary>Whether the match goes on.</summary>
    public bool IsPlaying => Server.Get<Matches>().Holds(partnerId);

    /// <summary>Finds a partner and opponents for the watching person, and waits until their match has begun.</summary>
    public void BeginMatch()
    {
        pvp?.Dispose();
        pvp = main.Beside();
        var playerId = main.PlayerId;
        var pbm = Server.Read(
            playerId, player => Server.Get<PvpProfiles>().EntrantOf(player, Team.PlacesOf(TeamKind.Pvp)).TeamJson);
        main.Tell(ApiPaths.CHANGE_PLAYER_STATUS, new { status = Presence.Matching });
        pvp.Ask(ApiPaths.PVP_FIND_FRIEND, new { playerId, pbm });
        partnerId = (int)JsonNode.Parse((string)NextPush()["content"]!)!["playerId"]!;
        pvp.Tell(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE, new { playerIdOne = playerId, playerIdTwo = partnerId });
        key = (string)NextPush()["redisKey"]!;
        pvp.Tell(ApiPaths.PVP_READY, new { playerId, redisKey = key });
        while (pvp.TakePushes() is []) Tick();
    }

    public void Tick() => Server.Now += GameServer.TickInterval;

    /// <summary>Has the other person ask for a list.</summary>
    public void Ask() => bystander.Demand(ApiPaths.PVP_FIND_FRIEND_LIST, new { list = 1 });

    /// <summary>
    /// Has the watching person report the match's end. The seats play the match to its end within this request.
    /// </summary>
    public void Report() => main.Demand(ApiPaths.PVP_BATTLE_END, new
    {
        battleInfo = new JsonObject { ["pvbId"] = key, ["isWin"] = 0 }.ToJsonString(),
    });

    public void Dispose() => Server.Dispose();

    private BareClient LogIn(string name)
    {
        var account = Server.Prepare(Prepared.MidGame, name: name);
        var client = new BareClient(Server);
        client.LogIn(account.PlayerId, account.Code);
        return client;
    }

    // Lets the time pass that the server takes for a search.
    // Returns the push that tells whom it has found.
    private JsonNode NextPush()
    {
        Server.Advance(TimeSpan.FromSeconds(3.1));
        return pvp!.TakePushes().Single();
    }
}
