using System.Data.Common;
using System.Diagnostics;

namespace Yorunami.Server;

/// <summary>
/// The whole server without its sockets: the bytes of connections go in, and replies and pushes come out. It serves one request
/// at a time and starts no threads, so it behaves the same under Kestrel and under a test's clock. There is one exception: an
/// answer that must outlast a power cut waits for the disk on another thread.
/// </summary>
public sealed class GameServer : IDisposable
{
    private static readonly TimeSpan LongestTick = TimeSpan.FromMilliseconds(5);

    // Held by the thread that uses the server's objects: for a request, a tick or a connection that ends.
    private readonly Lock turn = new();

    // Held while a copy of the store is made. It is a lock of its own, so that requests can be served meanwhile.
    private readonly Lock copying = new();
    private readonly ServerSettings settings;
    private readonly TimeProvider clock;
    private readonly Services services;
    private readonly Database database;
    private readonly long startTime;
    private readonly long startTimestamp;
    private bool isDisposed;

    // The game's time at the last look at the clock.
    private long now;

    /// <exception cref="ServerTroubleException">The store is from a newer game.</exception>
    public GameServer(ServerSettings settings, TimeProvider clock, ILogger log)
    {
        this.settings = settings;
        this.clock = clock;
        startTime = MachineTime;
        startTimestamp = clock.GetTimestamp();
        Log = new SparingLog(log, clock);
        Web = new WebSite(settings, clock);
        database = StoreRescue.Open(settings.StoreFile, Log);
        database.SurvivesPowerCuts = settings.SurvivesPowerCuts;
        services = new Services(settings.ExtraServices);
        try
        {
            Start();
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    public static TimeSpan TickInterval { get; } = TimeSpan.FromMilliseconds(50);

    public WebSite Web { get; }

    public bool HasClients => Sessions.Count > 0;

    /// <inheritdoc cref="Database.IsDamaged"/>
    public bool IsStoreDamaged => database.IsDamaged;

    internal ILogger Log { get; }

    internal Disk Disk => database.Disk;

    private Sessions Sessions => field ??= Get<Sessions>();

    // Whether somebody has deleted the store's file while the server was running. The server still has the file open, and can
    // copy it. If the whole folder was deleted, this is false, because somebody wanted to get rid of the store.
    private bool IsStoreDeleted => !File.Exists(settings.StoreFile) && Directory.Exists(settings.StoreFolder);

    private long MachineTime => clock.GetUtcNow().ToUnixTimeMilliseconds();

    private DateTimeOffset Date => DateTimeOffset.FromUnixTimeMilliseconds(now);

    /// <param name="write">Takes the bytes that are for the client. It must not block.</param>
    /// <param name="close">Begins to end the connection. It must not block.</param>
    /// <param name="port">The server's port that the client has called.</param>
    public Session Accept(Action<byte[]> write, Action close, int port)
    {
        var channel = new WireChannel(settings.Service.Common.CipherKey, write, Wire.MaxRequestLength);
        var session = new Session(this, channel, close)
        {
            IsOnPvpPort = port == settings.Service.Production.Pvp.port,
        };
        lock (turn) Sessions.Add(session);

        return session;
    }

    /// <summary>
    /// Runs the deeds that are due, for a few milliseconds at most, and then the features' own ticks. Returns whether the time
    /// has run out before all deeds were run.
    /// </summary>
    public bool Tick()
    {
        lock (turn)
        {
            if (isDisposed) return false;

            UpdateClocks();
            var isCutShort = HasClients ? RunDeeds() : RunDeedsInOneWrite();
            if (isCutShort) return true;

            TickFeatures();
            return false;
        }
    }

    /// <summary>Writes maintenance into the document that clients read, and tells those who are playing when it begins.</summary>
    public void Announce(Maintenance maintenance)
    {
        lock (turn)
        {
            var isNews = maintenance != Web.Maintenance;
            Web.Maintenance = maintenance;
            if (isNews && maintenance.ClosesAt(now) is { } closesAt)
                Sessions.LoggedIn.ForEach(session => session.Send(Push.Maintenance(closesAt, maintenance.Message), now));
        }
    }

    /// <summary>Copies the store, once any other copy that is being made is finished.</summary>
    public void KeepCopy()
    {
        lock (copying) CopyStore();
    }

    /// <summary>
    /// Ends the server. As after a kill, no feature hears of the connections that end from now on, so that nobody
    /// counts as having left a match.
    /// </summary>
    public void Dispose()
    {
        lock (turn)
        {
            if (isDisposed) return;

            // KeepCopy would wait here for a copy that is being made, while that copy may be waiting for the turn.
            if (IsStoreDeleted) CopyStore();
            isDisposed = true;
            database.Dispose();
        }
    }

    internal T Get<T>() => services.Get<T>();

    /// <summary>Runs work outside any request in one transaction, and passes on what it throws.</summary>
    internal T Transact<T>(Func<T> work)
    {
        lock (turn)
        {
            ObjectDisposedException.ThrowIf(isDisposed, this);

            T result = default!;
            UpdateClocks();
            Get<Transactions>().Run(now, () => result = work());
            return result;
        }
    }

    internal void Serve(Session session, QVMRequest request)
    {
        lock (turn)
        {
            if (!isDisposed && !session.IsClosing)
            {
                UpdateClocks();
                Get<Dispatcher>().Serve(session, request, now);
            }
        }

        // Purchases and moves to another device ask for this copy. They must survive even the loss of the store's file.
        if (database.MustBeCopied)
        {
            database.MustBeCopied = false;
            KeepCopy();
        }
    }

    internal void Remove(Session session)
    {
        lock (turn)
        {
            if (isDisposed) return;

            UpdateClocks();
            Get<Doorkeeper>().Remove(session, now);
        }
    }

    private void Start()
    {
        services.Add(settings);
        services.Add(Web);
        services.Add(Log);
        services.Add(database);
        services.Add(new GameTables(settings.ContentFolder));

        Get<GameClock>().Steady = startTime;
        var features = Get<Features>().All;

        // The player's record belongs to no single feature: all of them write into it.
        Get<Sections>().Add(PlayerRecord.Key, Get<PlayerRecord>().Write);
        features.ForEach(feature => feature.AddRoutes(Get<Routes>()));
        features.ForEach(feature => feature.AddSections(Get<Sections>()));

        Get<Migrations>().Run();
        now = Get<ClockWatch>().Open(MachineTime);
        Get<Transactions>().Run(now, Get<City>().Open);
        features.ForEach(feature => Get<Transactions>().Run(now, feature.OnStart));
    }

    private void CopyStore()
    {
        try
        {
            var copies = new StoreCopies(settings.StoreFile);
            if (File.Exists(settings.StoreFile))
            {
                copies.Keep(Date);
                return;
            }

            // Without the file, only the server's own connection still reaches the store. Requests use it, too.
            lock (turn)
            {
                if (!isDisposed && IsStoreDeleted) copies.Keep(database, Date);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or DbException)
        {
            Log.LogError(e, "The store cannot be copied");
        }
    }

    private void UpdateClocks()
    {
        Get<GameClock>().Steady = startTime + (long)clock.GetElapsedTime(startTimestamp).TotalMilliseconds;
        now = Get<ClockWatch>().Look(MachineTime);
    }

    // Stores all due deeds together. This is for times when no client is connected. If the server is killed before the end,
    // nobody has heard of these deeds, and they are done again.
    private bool RunDeedsInOneWrite()
    {
        if (Get<Deeds>().FirstDue(now) is null) return false;

        var isCutShort = false;
        var isStored = Get<Transactions>().TryInOneWrite("Catching up", () => isCutShort = RunDeeds());
        if (isStored) return isCutShort;

        // Nothing was stored, so these deeds are still booked in the store. The agenda has to look for them again.
        Get<Agenda>().LookAnew();
        return false;
    }

    private bool RunDeeds()
    {
        var start = Stopwatch.GetTimestamp();
        while (Get<Deeds>().RunNext(now))
        {
            if (Stopwatch.GetElapsedTime(start) >= LongestTick) return true;
        }

        return false;
    }

    private void TickFeatures()
    {
        // Elsewhere each transaction sets this time, but ticks run outside of transactions.
        Get<GameClock>().Now = now;
        foreach (var feature in Get<Features>().All)
        {
            try
            {
                feature.OnTick();
            }
            catch (Exception e)
            {
                Log.LogError(e, "A tick of {Feature} failed", feature.GetType().Name);
            }
        }
    }
}
