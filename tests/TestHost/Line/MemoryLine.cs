using Yorunami.Protocol;

namespace Yorunami.TestHost;

/// <summary>
/// The network between the current host and a <see cref="TestServer"/>, in memory. It moves at the start of each frame
/// and by the host's clock only, so a run is the same every time.
/// </summary>
public sealed class MemoryLine : HostService, ITcpDriver, IHttpDriver
{
    /// <summary>How many seconds a late reply takes. That is most of the time for which the client would wait.</summary>
    public const double LateSeconds = 6;

    private readonly List<MemoryConnection> connections = [];
    private readonly List<MemoryFetch> fetches = [];

    /// <summary>Makes a line to this server, and puts it in the place of the current host's real network.</summary>
    public MemoryLine(TestServer server)
    {
        Server = server;
        Host.Provide<ITcpDriver>(this);
        Host.Provide<IHttpDriver>(this);
        RunIn(FramePhase.Input, Move);
    }

    public TestServer Server { get; }

    public LineState State { get; set; }

    /// <summary>How many seconds a message takes in each direction. At 0 an answer arrives in the next frame.</summary>
    public double Delay { get; set; }

    /// <summary>How many bytes of each download arrive in a frame.</summary>
    public int BytesAFrame { get; set; } = int.MaxValue;

    /// <summary>All requests of the kinds that the server answers, in the order in which they have reached it.</summary>
    public List<CarriedRequest> Requests { get; } = [];

    /// <summary>What is to happen to the next request, by its path. Each entry is removed when it has happened.</summary>
    public Dictionary<string, Mishap> Mishaps { get; } = [];

    /// <summary>
    /// Gets every request before the server does, with the server's end of the connection. It may send on that connection itself:
    /// the answers are dropped.
    /// </summary>
    public Action<QVMRequest, ServerEnd>? Wiretap { get; set; }

    /// <summary>The addresses of all HTTP requests so far, in order.</summary>
    public List<string> Fetched { get; } = [];

    /// <summary>Texts that the client downloads in place of the server's, by address without the query.</summary>
    public Dictionary<string, string> Forged { get; } = [];

    public List<CarriedRequest> RequestsTo(string path) => Requests.FindAll(request => request.Path == path);

    /// <summary>Makes the line work again. Connections on which something has been lost break, as real ones would.</summary>
    public void Mend()
    {
        State = LineState.Working;
        Delay = 0;
        connections.ForEach(connection => connection.BreakIfGapped());
    }

    /// <summary>Lets everything vanish from now on that is sent on the present connections, without closing them.</summary>
    public void BreakInSilence() => connections.ForEach(connection => connection.Die());

    /// <summary>Breaks all present connections, or only those to this address. New ones work.</summary>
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
        // Where several games share a server, the one whose clock is furthest ahead sets the server's time.
        if (Host.UtcNow > Server.Now) Server.Now = Host.UtcNow;
        connections.ForEach(connection => connection.Move());
        connections.RemoveAll(connection => connection is { State: TcpState.Closed, IsLeftUnread: false });
        fetches.ForEach(fetch => fetch.Move());
        fetches.RemoveAll(fetch => fetch.Request.IsDone);
    }
}
