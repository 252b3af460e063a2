namespace Yorunami.Engine;

/// <summary>A host with a window and sound, which runs in real time at 60 frames a second.</summary>
public sealed class RealTimeHost : Host
{
    private readonly LogFile log;
    private readonly HostWindow window;
    private readonly Action<double> runFrame;

    /// <exception cref="PlatformNotSupportedException">There is no display to open a window on.</exception>
    public RealTimeHost(HostOptions options, WindowOptions window) : base(options)
    {
        log = new LogFile(Path.Combine(options.ProfileFolder, "game.log"));
        this.window = new HostWindow(window);
        runFrame = seconds => RunFrame(seconds, LongestWindowFrame);
    }

    public override DateTime UtcNow => DateTime.UtcNow;

    public void Run()
    {
        while (IsPlaying) Step();
    }

    /// <inheritdoc cref="HostWindow.Step"/>
    public void Step() => window.Step(runFrame);

    public override Texture TakePicture() => window.TakePicture();

    public override void Dispose()
    {
        base.Dispose();
        log.Dispose();
    }

    protected internal override void Write(LogEntry entry)
    {
        if (!entry.IsQuiet) entry.WriteToConsole();
        log.Add(DateTime.Now, entry);
    }
}
