namespace Yorunami.Engine;

/// <summary>A host without display or sound device. All its clocks, the date included, move only when it is stepped.</summary>
public sealed class HeadlessHost : Host
{
    public const double FrameLength = 1.0 / 60;
    private const int KeptLogEntries = 500;

    private readonly Queue<LogEntry> log = new();
    private readonly bool ownsFolder;

    /// <summary>Makes a host with an empty profile folder, which is deleted when the host ends.</summary>
    public HeadlessHost() : this(new HostOptions { ProfileFolder = Directory.CreateTempSubdirectory("host-").FullName }) =>
        ownsFolder = true;

    // With a fixed seed, a test has the same random numbers each time. Whoever needs others sets another seed afterwards.
    public HeadlessHost(HostOptions options) : base(options) => Chance.Seed(1);

    /// <summary>The date at time 0; set it to let the device's clock jump.</summary>
    public DateTime StartDate { get; set; } = new(2026, 4, 1, 10, 0, 0, DateTimeKind.Utc);

    public override DateTime UtcNow => StartDate.AddSeconds(Clock.RealTime);

    public IReadOnlyCollection<LogEntry> Log => log;

    public List<LogEntry> Errors { get; } = [];

    /// <summary>The length of an ordinary frame in seconds. A test sets it higher to play as on a slow machine.</summary>
    public double OrdinaryFrame { get; set; } = FrameLength;

    public void Step() => RunFrame(OrdinaryFrame);

    /// <summary>Runs a single frame of this length. <see cref="Run"/> fills the time with ordinary frames instead.</summary>
    public void Step(double seconds) => RunFrame(seconds);

    /// <summary>
    /// Runs one frame as a window does after a hitch: real time moves on in full, the game's time by a part only.
    /// </summary>
    public void StepAsWindow(double seconds) => RunFrame(seconds, LongestWindowFrame);

    /// <summary>Lets the machine sleep: its date moves on, but no program does.</summary>
    public void Sleep(double seconds)
    {
        StartDate = StartDate.AddSeconds(seconds);
        ReportAbsence(seconds);
        Step();
    }

    /// <summary>Lets this program alone stand still for some seconds, while the machine's other programs go on.</summary>
    public void Freeze(double seconds)
    {
        ReportAbsence(seconds);
        StepAsWindow(seconds);
    }

    public void StepFrames(int frames)
    {
        for (var i = 0; i < frames; i++) Step();
    }

    public void Run(double seconds)
    {
        // Without the tolerance, a rounding error could add a frame.
        var frames = Math.Ceiling(seconds / OrdinaryFrame - FrameClock.Tolerance);
        StepFrames((int)frames);
    }

    /// <param name="realIo">Pauses after each frame, so that real files and sockets can keep up.</param>
    public bool RunUntil(Func<bool> condition, int frames = 600, bool realIo = false)
    {
        for (var i = 0; i < frames; i++)
        {
            if (condition()) return true;
            if (realIo) Thread.Sleep(TimeSpan.FromSeconds(FrameLength));
            Step();
        }
        return condition();
    }

    public override Texture TakePicture()
    {
        // A test can open a window for this host too.
        if (Provided<HostWindow>() is { } window) return window.TakePicture();

        return SoftRasteriser.Paint(Options.ScreenSize, PixelScale, Service<SceneDrawing>().Draw);
    }

    public override void Dispose()
    {
        base.Dispose();
        if (ownsFolder && Directory.Exists(Options.ProfileFolder)) Directory.Delete(Options.ProfileFolder, recursive: true);
    }

    protected internal override void Write(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error) Errors.Add(entry);
        if (log.Count == KeptLogEntries) log.Dequeue();
        log.Enqueue(entry);
    }
}
