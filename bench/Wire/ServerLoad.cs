using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>The server on loopback with fifty players connected, each asking again as soon as it is answered.</summary>
internal sealed class ServerLoad : IDisposable
{
    public const int Connections = 50;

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

    /// <summary>Requests that each change the player, store their reply and carry the player's record back.</summary>
    public void Save(int requests) => Run(requests, client =>
    {
        var reply = client.Ask(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, new { tutorialStep = Interlocked.Increment(ref step) });
        if (reply.Code != ApiInfoCode.SUCCESS) throw new InvalidOperationException($"A request failed with {reply.Code}");
    });

    /// <summary>Keep-alive probes: the sockets alone.</summary>
    public void Probe(int requests) => Run(requests, client =>
    {
        client.Socket.Send(Wire.Probe);
        client.Socket.Receive(stackalloc byte[4]);
    });

    public void Dispose()
    {
        clients.ForEach(client => client.Dispose());
        host.DisposeAsync().AsTask().Wait();
        data.Delete(recursive: true);
    }

    private void Run(int requests, Action<SocketClient> exchange) => Task.WaitAll(clients.Select(client => Task.Factory.StartNew(
        () =>
        {
            for (var i = 0; i < requests / Connections; i++) exchange(client);
        },
        TaskCreationOptions.LongRunning)));
}
