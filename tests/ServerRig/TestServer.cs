namespace Yorunami.ServerRig;

/// <summary>The real server without sockets, on the test's clock, with a store of its own that survives a kill.</summary>
public sealed class TestServer : IDisposable
{
    private readonly List<ServerEnd> ends = [];
    private GameServer? running;
    private Maintenance maintenance = new();

    public TestServer(string? contentFolder = null)
    {
        var dataFolder = Directory.CreateTempSubdirectory("server-").FullName;
        Settings = new ServerSettings(ServiceConfiguration.BuiltIn, contentFolder ?? PackedContent, dataFolder) { Seed = 1 };
        Start();
    }

    /// <summary>What the build packed for the server.</summary>
    public static string PackedContent => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content/server"));

    public ServerSettings Settings { get; }

    /// <summary>A game's line moves it along with that game's own clock.</summary>
    public DateTimeOffset Now { get; set; } = new(2026, 4, 1, 10, 0, 0, TimeSpan.Zero);

    public RecordedLog Log { get; } = new();

    public bool IsRunning => running is not null;

    public void Start()
    {
        running ??= new GameServer(Settings, new OwnedClock(this), Log);
        running.Announce(maintenance);
    }

    /// <summary>Every connection is lost, and nobody answers until <see cref="Start"/>.</summary>
    public void Kill()
    {
        ends.ForEach(end => end.Dispose());
        ends.Clear();
        running?.Dispose();
        running = null;
    }

    public void Restart()
    {
        Kill();
        Start();
    }

    public void Announce(Maintenance announced) => running?.Announce(maintenance = announced);

    /// <returns>None while the server is down.</returns>
    public ServerEnd? Connect()
    {
        if (running is null) return null;
        ends.RemoveAll(end => !end.IsOpen);
        ends.Add(new ServerEnd(running));
        return ends[^1];
    }

    public WebAnswer Get(string url, string? authorization) =>
        running!.Web.Get(Uri.UnescapeDataString(new Uri(url).AbsolutePath), authorization);

    public void Dispose()
    {
        Kill();
        Directory.Delete(Settings.DataFolder, recursive: true);
    }

    private sealed class OwnedClock(TestServer owner) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => owner.Now;
    }
}
