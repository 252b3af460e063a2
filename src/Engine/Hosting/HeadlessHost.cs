namespace Yorunami.Engine;

/// <summary>A host without display or sound device. All its clocks, the date included, move only when it is stepped.</summary>
public sealed class HeadlessHost : Host
{
    public const double FrameLength = 1.0 / 60;
    private const int KeptLogEntries = 500;

    private readonly Queue<LogEntry> log = new();
    private readonly bool ownsFolder;

    /// <summary>A host with an empty folder of its own, which goes with it.</summary>
    public HeadlessHost() : this(new HostOptions { ProfileFolder = Directory.CreateTempSubdirectory("host-").FullName }) =>
        ownsFolder = true;

    public HeadlessHost(HostOptions options) : base(options) => Chance.Seed(1);

    /// <summary>The date at time 0; set it to let the device's clock jump.</summary>
    public DateTime StartDate { get; set; } = new(2026, 4, 1, 10, 0, 0, DateTimeKind.Utc);

    public override DateTime UtcNow => StartDate.AddSeconds(Clock.RealTime);

    /// <summary>The latest log entries.</summary>
    public IReadOnlyCollection<LogEntry> Log => log;

    /// <summary>Every entry of level error, exceptions in hooks and callbacks among them.</summary>
    public List<LogEntry> Errors { get; } = [];

    /// <summary>How long an ordinary frame is: longer, to play as a slow machine would.</summary>
    public double OrdinaryFrame { get; set; } = FrameLength;

    public void Step() => RunFrame(OrdinaryFrame);

    /// <summary>Runs one frame of exactly that length.</summary>
    public void Step(double seconds) => RunFrame(seconds);

    /// <summary>Runs one frame as a window does after a hitch: real time has passed in full, the game's only in part.</summary>
    public void StepAsWindow(double seconds) => RunFrame(seconds, LongestWindowFrame);

    /// <summary>The machine sleeps for so long: all the while its date moves on, and none of its programs does.</summary>
    public void Sleep(double seconds)
    {
        StartDate = StartDate.AddSeconds(seconds);
        ReportAbsence(seconds);
        Step();
    }

    /// <summary>This program alone stands still for so long.</summary>
    public void Freeze(double seconds)
    {
        ReportAbsence(seconds);
        StepAsWindow(seconds);
    }

    public void StepFrames(int frames)
    {
        for (var i = 0; i < frames; i++) Step();
    }

    /// <summary>Runs ordinary frames for that long.</summary>
    public void Run(double seconds) => StepFrames((int)Math.Ceiling(seconds / OrdinaryFrame - FrameClock.Tolerance));

    /// <summary>Steps until the condition holds, and says whether it did. Real I/O needs a pause between frames.</summary>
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

    public override Texture TakePicture() => Provided<HostWindow>()?.TakePicture()
        ?? SoftRasteriser.Paint(Options.ScreenSize, PixelScale, Service<SceneDrawing>().Draw);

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
