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
    private readonly Services services;
    private readonly Sessions sessions;
    private readonly Dispatcher dispatcher;

    public GameServer(ServerSettings settings, TimeProvider clock, ILogger log)
    {
        this.settings = settings;
        this.clock = clock;
        Log = log;
        Web = new WebSite(settings);
        database = new Database(Path.Combine(settings.DataFolder, "server.db"));
        services = new Services(settings.Extras);
        services.Add(settings);
        services.Add(log);
        services.Add(database);
        services.Add(new GameTables(settings.ContentFolder));
        sessions = Get<Sessions>();
        dispatcher = Get<Dispatcher>();

        Get<Sections>().Add(PlayerRecord.Key, Get<PlayerRecord>().Write);
        foreach (var feature in Get<Features>().All)
        {
            feature.AddRoutes(Get<Routes>());
            feature.AddSections(Get<Sections>());
        }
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

    internal T Get<T>() => services.Get<T>();

    /// <summary>Runs rules outside any request, in one transaction; what they throw is passed on.</summary>
    internal T Transact<T>(Func<T> work)
    {
        lock (turn)
        {
            var result = Get<Transactions>().Run(Now, work);
            Get<Transactions>().RunAfterwards();
            return result;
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
