using System.Data.Common;
using System.Diagnostics;

namespace Yorunami.Server;

/// <summary>
/// The whole server without its sockets: bytes of a connection go in, replies and pushes come out. It serves one request
/// at a time and starts no threads, so it behaves the same under Kestrel and under a test's clock. Only the answers wait for
/// the disk elsewhere, where they must outlast a power cut.
/// </summary>
public sealed class GameServer : IDisposable
{
    private static readonly TimeSpan LongestTick = TimeSpan.FromMilliseconds(5);

    private readonly Lock turn = new(), copying = new();
    private readonly ServerSettings settings;
    private readonly TimeProvider clock;
    private readonly Services services;
    private readonly Database database;
    private readonly long began, beganAt;
    private bool isDisposed;

    // As of the last look at the clock.
    private long now;

    /// <exception cref="ServerTroubleException">The store is from a newer game.</exception>
    public GameServer(ServerSettings settings, TimeProvider clock, ILogger log)
    {
        this.settings = settings;
        this.clock = clock;
        (began, beganAt) = (MachineTime, clock.GetTimestamp());
        Log = new SparingLog(log, clock);
        Web = new WebSite(settings, clock);
        database = StoreRescue.Open(settings.StoreFile, Log);
        database.SurvivesPowerCuts = settings.SurvivesPowerCuts;
        services = new Services(settings.Extras);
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

    /// <inheritdoc cref="Database.IsSpoilt"/>
    public bool IsStoreSpoilt => database.IsSpoilt;

    internal ILogger Log { get; }

    internal Disk Disk => database.Disk;

    private Sessions Sessions => field ??= Get<Sessions>();

    // Somebody has deleted it under the running server, which alone still has all of it. Who deletes the folder means it.
    private bool IsStoreDeleted => !File.Exists(settings.StoreFile) && Directory.Exists(settings.DataFolder);

    private long MachineTime => clock.GetUtcNow().ToUnixTimeMilliseconds();

    private DateTimeOffset Date => DateTimeOffset.FromUnixTimeMilliseconds(now);

    /// <param name="write">Takes the bytes for the client; it must not block.</param>
    /// <param name="close">Begins to end the connection; it must not block either.</param>
    /// <param name="port">That of ours which the client has called.</param>
    public Session Accept(Action<byte[]> write, Action close, int port)
    {
        var channel = new WireChannel(settings.Service.Common.CipherKey, write, Wire.MaxRequestLength);
        var session = new Session(this, channel, close)
        {
            IsAtClub = port == settings.Service.Production.Pvp.port,
        };
        lock (turn) Sessions.Add(session);

        return session;
    }

    /// <summary>Runs the deeds that are due, for a few milliseconds at most, and then lets the features move.</summary>
    /// <returns>Whether it has stopped short, with more to do.</returns>
    public bool Tick()
    {
        lock (turn)
        {
            ReadClock();
            if (!isDisposed && (HasClients ? RunDeeds() : Get<Deeds>().FirstDue(now) is not null && RunUnheard())) return true;
            if (!isDisposed) TickFeatures();

            return false;
        }
    }

    /// <summary>Puts it into the maintenance document, and tells those who are playing when it begins.</summary>
    public void Announce(Maintenance maintenance)
    {
        lock (turn)
        {
            var isNews = maintenance != Web.Maintenance;
            Web.Maintenance = maintenance;
            if (isNews && maintenance.ClosesAt(now) is { } closesAt)
                Sessions.SignedIn.ForEach(session => session.Send(Push.Maintenance(closesAt, maintenance.Message), now));
        }
    }

    /// <summary>Keeps a copy of the store, for the day on which that is damaged. Nobody has to wait for it.</summary>
    public void KeepCopy()
    {
        lock (copying) Copy();
    }

    /// <summary>As after a kill, no feature hears of the connections that end from here on: nobody has left a match.</summary>
    public void Dispose()
    {
        lock (turn)
        {
            if (isDisposed) return;
            if (IsStoreDeleted) Copy();
            isDisposed = true;
            database.Dispose();
        }
    }

    internal T Get<T>() => services.Get<T>();

    /// <summary>Runs rules outside any request, in one transaction; what they throw is passed on.</summary>
    internal T Transact<T>(Func<T> work)
    {
        lock (turn)
        {
            T result = default!;
            Get<Transactions>().Run(ReadClock(), () => result = work());
            return result;
        }
    }

    internal void Serve(Session session, QVMRequest request)
    {
        lock (turn)
        {
            if (!isDisposed && !session.IsClosed) Get<Dispatcher>().Serve(session, request, ReadClock());
        }

        if (database.OwesCopy)
        {
            database.OwesCopy = false;
            KeepCopy();
        }
    }

    internal void Remove(Session session)
    {
        lock (turn)
        {
            if (!isDisposed) Get<Doorkeeper>().Remove(session, ReadClock());
        }
    }

    private void Start()
    {
        services.Add(settings);
        services.Add(Web);
        services.Add(Log);
        services.Add(database);
        services.Add(new GameTables(settings.ContentFolder));

        Get<GameClock>().Steady = began;
        var features = Get<Features>().All;
        Get<Sections>().Add(PlayerRecord.Key, Get<PlayerRecord>().Write);
        features.ForEach(feature => feature.AddRoutes(Get<Routes>()));
        features.ForEach(feature => feature.AddSections(Get<Sections>()));
        Get<Dispatcher>();

        Get<Migrations>().Run();
        now = Get<ClockWatch>().Open(MachineTime);
        Get<Transactions>().Run(now, Get<City>().Open);
        features.ForEach(feature => Get<Transactions>().Run(now, feature.OnStart));
    }

    private void Copy()
    {
        try
        {
            var copies = new StoreCopies(settings.StoreFile);
            if (File.Exists(settings.StoreFile))
            {
                copies.Keep(Date);
                return;
            }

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

    private long ReadClock()
    {
        if (isDisposed) return now;
        Get<GameClock>().Steady = began + (long)clock.GetElapsedTime(beganAt).TotalMilliseconds;
        return now = Get<ClockWatch>().Look(MachineTime);
    }

    // While nobody is there to hear of a deed, a kill can only lose what will be done again.
    private bool RunUnheard()
    {
        var isCutShort = false;
        if (Get<Transactions>().TryInOneWrite("Catching up", () => isCutShort = RunDeeds())) return isCutShort;
        Get<Agenda>().LookAnew();
        return false;
    }

    /// <returns>Whether the tick's time has run out.</returns>
    private bool RunDeeds()
    {
        var began = Stopwatch.GetTimestamp();
        while (!isDisposed && Get<Deeds>().RunNext(now))
        {
            if (Stopwatch.GetElapsedTime(began) >= LongestTick) return true;
        }

        return false;
    }

    private void TickFeatures()
    {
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
