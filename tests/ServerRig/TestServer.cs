namespace Yorunami.ServerRig;

/// <summary>The real server without sockets, on the test's clock, with a store of its own that survives a kill.</summary>
public sealed partial class TestServer : IDisposable
{
    private readonly List<ServerEnd> ends = [];
    private readonly SharedSeats seats;
    private GameServer? running;
    private TimeSpan timeAwake;
    private Maintenance maintenance = new();

    /// <param name="extras">A test's own features and deeds.</param>
    public TestServer(
        string? contentFolder = null, Townspeople townspeople = Townspeople.Absent, int seed = 1, params Type[] extras)
    {
        var dataFolder = Directory.CreateTempSubdirectory("server-").FullName;
        Settings = new ServerSettings(ServiceConfiguration.BuiltIn, contentFolder ?? PackedContent, dataFolder)
        {
            Seed = seed,
            SurvivesPowerCuts = false,
            Townspeople = townspeople,
            Seats = seats = new SharedSeats(contentFolder ?? PackedContent),
            Extras = extras,
        };
        Start();
        if (townspeople != Townspeople.Absent) CatchUp();
    }

    /// <summary>What the build packed for the server.</summary>
    public static string PackedContent => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content/server"));

    /// <summary>A change counts from the next start.</summary>
    public ServerSettings Settings { get; set; }

    /// <summary>A game's line moves it along with that game's own clock. A running server does all that has become due.</summary>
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

    /// <summary>Its process stands still: time passes without it, and what it is sent waits.</summary>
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

    /// <summary>Every connection is lost, and nobody answers until <see cref="Start"/>.</summary>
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

    /// <summary>Starts anew with townspeople, for a test that did not make this server itself.</summary>
    public void OpenTown(Townspeople townspeople = Townspeople.Still)
    {
        Settings = Settings with { Townspeople = townspeople };
        Restart();
        CatchUp();
    }

    /// <inheritdoc cref="GameServer.Tick"/>
    public bool Tick() => !IsStill && (running?.Tick() ?? false);

    /// <summary>Ticks through the time, as often as the real host does; through a long time in ten thousand steps.</summary>
    public void Advance(TimeSpan time)
    {
        var end = Now + time;
        var step = time / 10_000 > GameServer.TickInterval ? time / 10_000 : GameServer.TickInterval;
        while (Now < end) Now = end - Now > step ? Now + step : end;
    }

    /// <summary>The machine sleeps: its date moves on, and nothing else.</summary>
    public void Sleep(TimeSpan time)
    {
        timeAwake -= time;
        Now += time;
    }

    public void Announce(Maintenance announced) => running?.Announce(maintenance = announced);

    /// <param name="port">Only those who come for a live match need to say where.</param>
    /// <returns>None while the server is down.</returns>
    public ServerEnd? Connect(int port = 0)
    {
        if (running is null) return null;
        ends.RemoveAll(end => !end.IsOpen);
        ends.Add(new ServerEnd(running, port));
        return ends[^1];
    }

    public WebAnswer Get(string url, string? authorization) =>
        running!.Web.Get(Uri.UnescapeDataString(new Uri(url).AbsolutePath), authorization);

    /// <summary>One of the server's services, to be used inside <see cref="Change"/> or <see cref="Read"/>.</summary>
    internal T Get<T>() => running!.Get<T>();

    /// <summary>Changes a player as a rule would: stored at once, and told to their client with its next reply.</summary>
    internal void Change(int playerId, Action<Player> change) => Do(() => change(Get<PlayerStore>().Get(playerId)));

    internal T Read<T>(int playerId, Func<Player, T> read) => Do(() => read(Get<PlayerStore>().Get(playerId)));

    /// <summary>Has the player of that name do a deed now, and throws what it throws.</summary>
    internal void Act<TDeed>(string name, long subject = 0, string note = "") where TDeed : Deed => Do(() =>
    {
        var who = Get<Cards>().FindByName(name) ?? throw new ArgumentException($"Nobody is called {name}");
        Get<Deeds>().Act<TDeed>(new Appointment(Get<GameClock>().Now, who.Id, subject, note));
    });

    /// <summary>Runs rules in one transaction, at the present time; a refusal is thrown.</summary>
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
        Directory.Delete(Settings.DataFolder, recursive: true);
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
