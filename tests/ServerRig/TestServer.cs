namespace Yorunami.ServerRig;

/// <summary>Runs the real server without sockets, by the test's clock, with a store of its own that survives a kill.</summary>
public sealed partial class TestServer : IDisposable
{
    private readonly List<ServerEnd> ends = [];
    private readonly SharedSeats seats;
    private GameServer? running;
    private TimeSpan timeAwake;
    private Maintenance maintenance = new();

    /// <param name="extras">The types of further features and deeds that only the test has.</param>
    public TestServer(
        string? contentFolder = null, Townspeople townspeople = Townspeople.Absent, int seed = 1, params Type[] extras)
    {
        var dataFolder = Directory.CreateTempSubdirectory("server-").FullName;
        seats = new SharedSeats(contentFolder ?? PackedContent);
        Settings = new ServerSettings(ServiceConfiguration.BuiltIn, contentFolder ?? PackedContent, dataFolder)
        {
            Seed = seed,
            SurvivesPowerCuts = false,
            Townspeople = townspeople,
            Seats = seats,
            ExtraServices = extras,
        };
        Start();
        if (townspeople != Townspeople.Absent) CatchUp();
    }

    /// <summary>The folder with the content that the build has packed for the server.</summary>
    public static string PackedContent => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content/server"));

    /// <summary>The server's settings. A change takes effect at the next start.</summary>
    public ServerSettings Settings { get; set; }

    /// <summary>
    /// The server's present time. Setting it makes a running server do everything that has become due. A connected game moves it
    /// along with the game's own clock.
    /// </summary>
    public DateTimeOffset Now
    {
        get;
        set
        {
            if (value > field) timeAwake += value - field;
            field = value;
            CatchUp();
        }
    } = new(2026, 4, 1, 10, 0, 0, TimeSpan.Zero);

    public RecordedLog Log { get; } = new();

    public bool IsRunning => running is not null;

    /// <summary>Whether the server's process is halted: time goes on without it, and what is sent to it waits.</summary>
    public bool IsStill
    {
        get;
        set
        {
            field = value;
            CatchUp();
        }
    }

    public void Start()
    {
        running ??= new GameServer(Settings, new OwnedClock(this), Log);
        running.Announce(maintenance);
    }

    /// <summary>Ends the server at once, as a crash would. All connections are lost until <see cref="Start"/>.</summary>
    public void Kill()
    {
        running?.Dispose();
        running = null;
        ends.ForEach(end => end.Dispose());
        ends.Clear();
        seats.TakeAllBack();
    }

    public void Restart()
    {
        Kill();
        Start();
    }

    /// <summary>Restarts the server with townspeople, for a test that hasn't made the server itself.</summary>
    public void OpenTown(Townspeople townspeople = Townspeople.Still)
    {
        Settings = Settings with { Townspeople = townspeople };
        Restart();
        CatchUp();
    }

    /// <inheritdoc cref="GameServer.Tick"/>
    public bool Tick() => !IsStill && (running?.Tick() ?? false);

    /// <summary>
    /// Lets time pass for the server, tick by tick as under the real host. A long time passes in ten thousand longer ticks.
    /// </summary>
    public void Advance(TimeSpan time)
    {
        var end = Now + time;
        var longTick = time / 10_000;
        var tick = longTick > GameServer.TickInterval ? longTick : GameServer.TickInterval;
        while (Now < end) Now = end - Now > tick ? Now + tick : end;
    }

    /// <summary>Puts the machine to sleep: the date moves on, but the clock that measures how long things take doesn't.</summary>
    public void Sleep(TimeSpan time)
    {
        timeAwake -= time;
        Now += time;
    }

    public void Announce(Maintenance announced)
    {
        if (running is null) return;

        maintenance = announced;
        running.Announce(announced);
    }

    /// <summary>Opens a connection, and returns the server's end of it, or null while the server is down.</summary>
    /// <param name="port">The port. It only matters for connections to live matches.</param>
    public ServerEnd? Connect(int port = 0)
    {
        if (running is null) return null;
        ends.RemoveAll(end => !end.IsOpen);
        ends.Add(new ServerEnd(running, port));
        return ends[^1];
    }

    public WebAnswer Get(string url, string? authorization) =>
        running!.Web.Get(Uri.UnescapeDataString(new Uri(url).AbsolutePath), authorization);

    /// <summary>
    /// One of the server's services, to be used inside <see cref="Do{T}"/>, <see cref="Change"/> or <see cref="Read"/>.
    /// </summary>
    internal T Get<T>() => running!.Get<T>();

    /// <summary>Changes a player as a rule would. The change is stored at once, and the next reply tells their client.</summary>
    internal void Change(int playerId, Action<Player> change) => Do(() => change(Get<PlayerStore>().Get(playerId)));

    internal T Read<T>(int playerId, Func<Player, T> read) => Do(() => read(Get<PlayerStore>().Get(playerId)));

    /// <summary>Carries out a deed now, on behalf of the player with this name. What the deed throws is thrown here.</summary>
    internal void Act<TDeed>(string name, long subject = 0, string note = "") where TDeed : Deed => Do(() =>
    {
        var who = Get<Cards>().FindByName(name) ?? throw new ArgumentException($"Nobody is called {name}");
        Get<Deeds>().Act<TDeed>(new Appointment(Get<GameClock>().Now, who.Id, subject, note));
    });

    /// <summary>
    /// Calls the server's rules in one transaction, at the present time. If they refuse, the refusal is thrown.
    /// </summary>
    internal T Do<T>(Func<T> work) => running!.Transact(work);

    /// <inheritdoc cref="Do{T}"/>
    internal void Do(Action work) => Do(() =>
    {
        work();
        return true;
    });

    public bool Serves(string path) => Get<Routes>().Serves(path);

    public void Dispose()
    {
        Kill();
        Directory.Delete(Settings.StoreFolder, recursive: true);
    }

    private void CatchUp()
    {
        while (Tick())
        {
        }
    }

    private sealed class OwnedClock(TestServer owner) : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => owner.Now;

        public override long GetTimestamp() => owner.timeAwake.Ticks;
    }
}
