using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>Runs a server on loopback with fifty connected players, each of whom has one request under way.</summary>
internal sealed class ServerLoad : IDisposable
{
    public const int Connections = 50;

    // A thread for each connection would cost the machine as much as the server does.
    private const int ConnectionsOfAThread = 10;

    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("server-");
    private readonly ServerHost host;
    private readonly List<SocketClient> clients;
    private int step;

    public ServerLoad()
    {
        var service = SocketClient.OnFreePorts();
        host = new ServerHost(new ServerSettings(service, TestServer.PackedContent, data.FullName), new RecordedLog());
        host.StartAsync().Wait();
        clients = [.. Enumerable.Range(0, Connections).Select(_ => new SocketClient(service))];
        foreach (var (index, client) in clients.Index()) client.Register($"DJ{index}");
    }

    /// <summary>
    /// Sends so many requests that each change the player. The server stores its replies, which carry the player's record.
    /// </summary>
    public void Save(int requests) => Run(
        requests,
        client => client.Tell(
            BareClient.Request(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, new { tutorialStep = Interlocked.Increment(ref step) })),
        client =>
        {
            var code = client.Hear().Code;
            if (code != ApiInfoCode.SUCCESS) throw new InvalidOperationException($"A request failed with {code}");
        });

    /// <summary>Sends so many keep-alive probes, which cost nothing but the sockets.</summary>
    public void Probe(int requests) =>
        Run(requests, client => client.Socket.Send(Wire.Probe), client => client.Socket.Receive(stackalloc byte[4]));

    public void Dispose()
    {
        clients.ForEach(client => client.Dispose());
        host.DisposeAsync().AsTask().Wait();
        data.Delete(recursive: true);
    }

    // Shares the requests out among all connections.
    private void Run(int requests, Action<SocketClient> ask, Action<SocketClient> hear)
    {
        Task.WaitAll(clients.Chunk(ConnectionsOfAThread)
            .Select(group => Task.Factory.StartNew(() => Exchange(group), TaskCreationOptions.LongRunning)));

        void Exchange(SocketClient[] group)
        {
            for (var round = 0; round < requests / Connections; round++)
            {
                Array.ForEach(group, ask);
                Array.ForEach(group, hear);
            }
        }
    }
}
