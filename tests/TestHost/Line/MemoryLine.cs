using Yorunami.Protocol;

namespace Yorunami.TestHost;

/// <summary>
/// The network between the current host and a <see cref="TestServer"/>, in memory. It moves at the start of each frame
/// and by the host's clock only, so a run is the same every time.
/// </summary>
public sealed class MemoryLine : HostService, ITcpDriver, IHttpDriver
{
    /// <summary>How long a late reply takes: most of the client's patience.</summary>
    public const double LateSeconds = 6;

    private readonly List<MemoryConnection> connections = [];
    private readonly List<MemoryFetch> fetches = [];

    /// <summary>Takes the place of the host's real network.</summary>
    public MemoryLine(TestServer server)
    {
        Server = server;
        Host.Provide<ITcpDriver>(this);
        Host.Provide<IHttpDriver>(this);
        RunIn(FramePhase.Input, Move);
    }

    public TestServer Server { get; }

    public LineState State { get; set; }

    /// <summary>The seconds that anything takes each way; at 0 an answer arrives in the next frame.</summary>
    public double Delay { get; set; }

    /// <summary>How much of each download arrives in a frame.</summary>
    public int BytesAFrame { get; set; } = int.MaxValue;

    /// <summary>The requests that await a reply, in the order in which they reached the server's end.</summary>
    public List<CarriedRequest> Requests { get; } = [];

    /// <summary>What happens to the next request of that path; then it is taken out.</summary>
    public Dictionary<string, Mishap> Mishaps { get; } = [];

    /// <summary>Sees every request before the server does, and may use its connection: what comes back then is dropped.</summary>
    public Action<QVMRequest, ServerEnd>? Wiretap { get; set; }

    /// <summary>The addresses that were asked for, in order.</summary>
    public List<string> Fetched { get; } = [];

    /// <summary>Texts that arrive in place of the server's, by their address without its query.</summary>
    public Dictionary<string, string> Forged { get; } = [];

    public List<CarriedRequest> RequestsTo(string path) => Requests.FindAll(request => request.Path == path);

    /// <summary>The line works again. A connection that has lost anything on it cannot go on, as no real one could.</summary>
    public void Mend()
    {
        (State, Delay) = (LineState.Working, 0);
        connections.ForEach(connection => connection.BreakIfGapped());
    }

    /// <summary>Every connection is dead, and nobody is told; new ones work.</summary>
    public void BreakInSilence() => connections.ForEach(connection => connection.Die());

    /// <summary>Every connection is lost, or those to that address, and new ones work.</summary>
    public void Break(ServiceItem? address = null) =>
        connections.FindAll(each => address is null || each.Port == address.port).ForEach(each => each.Lose("The line broke."));

    ITcpConnection ITcpDriver.Connect(string host, int port, TimeSpan timeout)
    {
        connections.Add(new MemoryConnection(this, port, timeout));
        return connections[^1];
    }

    void IHttpDriver.Fetch(HttpRequest request, IHttpReceiver receiver)
    {
        Fetched.Add(request.Url);
        fetches.Add(new MemoryFetch(this, request, receiver));
    }

    public override void Dispose()
    {
        connections.ForEach(connection => connection.HangUp());
        fetches.ForEach(fetch => fetch.Request.Abort());
        base.Dispose();
    }

    private void Move()
    {
        // Of several games on one server, the one that has run furthest sets its time.
        if (Host.UtcNow > Server.Now) Server.Now = Host.UtcNow;
        connections.ForEach(connection => connection.Move());
        connections.RemoveAll(connection => connection is { State: TcpState.Closed, IsLeftUnread: false });
        fetches.ForEach(fetch => fetch.Move());
        fetches.RemoveAll(fetch => fetch.Request.IsDone);
    }
}
