using System.Diagnostics;
using System.Runtime;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// The window of the current host, with its drawing, sound and input. A <see cref="RealTimeHost"/> always has a window. A test
/// can also give a window to a host whose frames the test runs itself.
/// </summary>
public sealed class HostWindow : HostService
{
    private const double SecondsPerFrame = 1.0 / 60;

    // After how many seconds without a frame the program counts as having been stopped. Even on a slow machine, no frame takes
    // that long.
    private const double ShortestAbsence = 5;

    private readonly WindowOptions options;
    private readonly GlRasteriser rasteriser;
    private readonly BatchingPainter painter;
    private readonly WindowInput input;
    private readonly Action<Painter> drawScene;
    private readonly Stopwatch watch = new();
    private double lastFrame, nextFrame;
    private double? lastUptime;

    /// <exception cref="PlatformNotSupportedException">There is no display to open a window on.</exception>
    public HostWindow(WindowOptions options)
    {
        this.options = options;

        // The first font is ready only when the system's fonts have been found. This takes about as long as opening the window,
        // so both are done at the same time.
        Task.Run(() => Font.Of(bold: true));
        NativeHeap.TuneForFrames();

        // This setting keeps the garbage collector from stopping everything for longer than a frame.
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        NativeWindow.Open(options, Screen.Size);
        Host.Provide(this);
        input = new WindowInput();
        X11InputMethod.Open();
        rasteriser = new GlRasteriser();

        // If many new letters fade in at once, some are drawn a frame later, so that no frame takes long.
        painter = new BatchingPainter(rasteriser) { Glyphs = { SpreadsWork = true } };
        drawScene = Host.Service<SceneDrawing>().Draw;
        Host.PixelScale = Letterbox.Scale;
        if (options.Icon is { } path && Resources.BuiltIn<Sprite>(path) is { } icon) NativeWindow.SetIcon(icon);
        Host.Provide<Desktop>(new WindowDesktop(options.Title));
        if (options.HasSound) Host.Service<SoundOutput>().OpenDevice();
        RunIn(FramePhase.Drawing, () =>
        {
            if (IsDrawing && !NativeWindow.IsMinimised) Draw();
        });
    }

    /// <summary>Whether there is a window that shows each frame.</summary>
    public static bool IsWatched => Host.Provided<HostWindow>() is { IsDrawing: true };

    /// <summary>Whether frames are drawn. A test switches the drawing off for frames that nobody needs to see.</summary>
    public bool IsDrawing { get; set; } = true;

    internal static bool IsOpen => Host.Provided<HostWindow>() is not null;

    internal GlTextures Textures => rasteriser.Textures;

    private static Letterbox Letterbox => new(NativeWindow.Size, Screen.Size);

    /// <summary>
    /// Runs and shows one frame, and waits until the next one is due. A minimised game runs on without drawing.
    /// </summary>
    /// <param name="runFrame">Runs the frame. Its argument is the number of real seconds since the last frame.</param>
    public void Step(Action<double> runFrame)
    {
        // The watch starts with the first frame. In later frames, this call changes nothing.
        watch.Start();
        NoticeAbsence();
        var now = watch.Elapsed.TotalSeconds;
        runFrame(now - lastFrame);
        lastFrame = now;
        if (!NativeWindow.IsMinimised) Raylib.SwapScreenBuffer();
        ListenUntilNextFrame();
    }

    public Texture TakePicture()
    {
        Draw();
        return NativeWindow.ReadPicture();
    }

    public override void Dispose()
    {
        rasteriser.Dispose();
        X11InputMethod.Close();
        Raylib.CloseWindow();
        base.Dispose();
    }

    private void NoticeAbsence()
    {
        // Unlike the watch, the uptime goes on while the machine sleeps.
        var now = Uptime.Seconds;
        if (lastUptime is { } before && now - before > ShortestAbsence) Host.ReportAbsence(now - before);
        lastUptime = now;
    }

    private void Draw()
    {
        var letterbox = Letterbox;
        rasteriser.Viewport = letterbox.Viewport;
        Host.PixelScale = letterbox.Scale;
        var hasBars = letterbox.Viewport.Size != letterbox.WindowSize;
        if (hasBars || !Host.Service<SceneDrawing>().IsCovered) Raylib.ClearBackground(Raylib_cs.Color.Black);

        // Old textures are freed before the drawing, so that the pictures of a new screen can take their memory.
        Textures.FreeUnused();
        painter.Paint(Screen.Size, Host.PixelScale, drawScene);
        Textures.EndFrame();
    }

    // Reads the input again and again until the next frame is due. The window library only tells whether a button is down at the
    // moment. If it were asked only once a frame, a short tap could be missed.
    private void ListenUntilNextFrame()
    {
        nextFrame = Math.Max(nextFrame + SecondsPerFrame, watch.Elapsed.TotalSeconds);
        while (true)
        {
            Raylib.PollInputEvents();
            input.Read(Letterbox);
            if (Raylib.WindowShouldClose()) Host.CloseWindow();
            if (!options.KeepsFrameRate || watch.Elapsed.TotalSeconds >= nextFrame) return;
            Thread.Sleep(1);
        }
    }
}
