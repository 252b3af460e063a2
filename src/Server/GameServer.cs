namespace Yorunami.Server;

/// <summary>
/// The whole server without its sockets: bytes of a connection go in, replies and pushes come out. It serves one request
/// at a time and starts no threads, so it behaves the same under Kestrel and under a test's clock.
/// </summary>
public sealed class GameServer : IDisposable
{
    private readonly Lock turn = new();
    private readonly ServerSettings settings;
    private readonly TimeProvider clock;
    private readonly Database database;
    private readonly Sessions sessions = new();
    private readonly Dispatcher dispatcher;

    public GameServer(ServerSettings settings, TimeProvider clock, ILogger log)
    {
        this.settings = settings;
        this.clock = clock;
        Log = log;
        Web = new WebSite(settings);
        database = new Database(Path.Combine(settings.DataFolder, "server.db"));
        var players = new PlayerStore(database);
        dispatcher = new Dispatcher(Features.RoutesFor(settings, players, sessions), database, players, log);
    }

    public WebSite Web { get; }

    public bool HasClients => sessions.Count > 0;

    internal ILogger Log { get; }

    private long Now => clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <param name="write">Takes the bytes for the client; it must not block.</param>
    public Session Accept(Action<byte[]> write)
    {
        var session = new Session(this, new WireChannel(settings.Service.Common.CipherKey, write));
        lock (turn)
        {
            sessions.Add(session);
        }

        return session;
    }

    /// <summary>Puts it into the maintenance document and warns those who are playing of a window that lies ahead.</summary>
    public void Announce(Maintenance maintenance)
    {
        lock (turn)
        {
            var isNews = maintenance != Web.Maintenance;
            Web.Maintenance = maintenance;
            if (isNews && maintenance.Start > clock.GetUtcNow())
            {
                sessions.SignedIn.ForEach(session => session.Send(Push.MaintenanceAhead(maintenance), Now));
            }
        }
    }

    public void Dispose()
    {
        lock (turn)
        {
            database.Dispose();
        }
    }

    internal void Serve(Session session, QVMRequest request)
    {
        lock (turn)
        {
            dispatcher.Serve(session, request, Now);
        }
    }

    internal void Remove(Session session)
    {
        lock (turn)
        {
            sessions.Remove(session);
        }
    }
}
