/*
 * Lets a player meet a townsperson in a PVP match on a real server process and waits for the
 * opponent's first command. A server inside the test first prepares the player and leaves its
 * database in the data folder, from which the process then starts. The player uses two
 * connections, one for the login and one for the match. The pushes on the second are read strictly
 * in order: the rival, the word that both are ready, then a command.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Yorunami.Game;

namespace Yorunami.Server.Tests;

/// <summary>
/// A PVP match on a server that runs as its own program, in real time. It loads the clients with which townspeople play.
/// </summary>
public sealed class ProgramSeatTests : IDisposable
{
    private readonly ServiceConfiguration service = SocketClient.OnFreePorts();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("server-");
    /// <summary>
    /// Shared by the requests of both connections, whose ids are made from it.
    /// </summary>
    private readonly string mark = QVMRequest.NewMark();
    private Process? server;

    public void Dispose()
    {
        server?.Kill();
        server?.WaitForExit();
        data.Delete(recursive: true);
    }

    [Fact]
    public void ATownspersonStepsInAndStrikes()
    {
        // The store must be in place before the server starts, as the process opens it then.
        var (account, pbm) = StoreAPlayer();
        var playerId = account.PlayerId;
        Start();
        using SocketClient main = new(service), pvp = new(service, service.Production.Pvp);
        main.Ask(Marked(ApiPaths.PLAYER_LOGIN, new { playerId, verificationCode = account.Code }));
        pvp.Ask(Marked(ApiPaths.PVP_FIND_RIVAL, new { playerId, hard = 3, pbm }));

        var found = pvp.Hear().Model;
        pvp.Tell(Marked(ApiPaths.PVP_READY, new { playerId, redisKey = (string)found["redisKey"]! }));
        Assert.Equal((int)PvpPushType.AllReady, (int)pvp.Hear().Model["type"]!);

        // JSON within JSON within JSON: the content is a text holding a list, whose first entry is
        // again a text holding the rival.
        var rival = JsonNode.Parse((string)JsonNode.Parse((string)found["content"]!)![0]!)!;
        var command = JsonNode.Parse((string)pvp.Hear().Model["content"]!)!;
        // The player has sent no command, and the one that arrives bears the rival's id.
        Assert.Equal((int)rival["playerId"]!, (int)command["playerId"]!);
    }

    private QVMRequest Marked(string path, object parameters)
    {
        var request = BareClient.Request(path, parameters);
        request.Id = QVMRequest.NewId(mark);
        return request;
    }

    // Leaves a store with one player in the data folder.
    // Returns the player's account, and the team with which they enter a match.
    private (PreparedAccount Account, string Team) StoreAPlayer()
    {
        using var rig = new TestServer();
        var account = rig.Prepare(Prepared.MidGame);
        var team = rig.Read(account.PlayerId, player => rig.Get<PvpProfiles>().EntrantOf(player, unitCount: 3).TeamJson);
        var store = Path.Combine(data.CreateSubdirectory("server").FullName, "server.db");
        // Writes a complete copy of the database into a single new file while the rig still has it
        // open. SQLite refuses a target that already has content, so the folder must be fresh.
        rig.Get<Database>().Execute("VACUUM INTO $1", store);
        return (account, team);
    }

    private void Start()
    {
        var program = typeof(LocalServer).Assembly.Location;
        var port = service.Production.ResourceServer.Port;
        string[] arguments = [program, "--server", "--port", $"{port}", "--data", data.FullName];
        server = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // The clients connect right after this, so the server has to be listening by then.
        Assert.Contains("Listening", server.StandardOutput.ReadLine());
    }
}
