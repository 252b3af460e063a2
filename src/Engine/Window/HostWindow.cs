using System.Diagnostics;
using System.Runtime;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// The window in which the current host is seen, heard and touched. A <see cref="WindowHost"/> has one from its start; a
/// host that is stepped may be given one.
/// </summary>
public sealed class HostWindow : HostService
{
    private const double FrameLength = 1.0 / 60;

    /// <summary>Longer than any frame of a slow machine: the program has been stopped.</summary>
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
        // Finding the fonts takes about as long as opening the window.
        Task.Run(() => Font.Of(bold: true));
        NativeHeap.TuneForFrames();

        // Else some full collections stop everything, for longer than a frame.
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        NativeWindow.Open(options, Screen.Size);
        Host.Provide(this);
        input = new WindowInput();
        X11InputMethod.Open();
        rasteriser = new GlRasteriser();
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

    /// <summary>Somebody sees each frame.</summary>
    public static bool IsWatched => Host.Provided<HostWindow>() is { IsDrawing: true };

    /// <summary>Off while frames pass that nobody is to see.</summary>
    public bool IsDrawing { get; set; } = true;

    internal static bool IsOpen => Host.Provided<HostWindow>() is not null;

    internal GlTextures Textures => rasteriser.Textures;

    private static Letterbox Letterbox => new(NativeWindow.Size, Screen.Size);

    /// <summary>Runs and shows one frame, and waits until the next is due. A minimised game runs on undrawn.</summary>
    /// <param name="runFrame">Is given the real seconds since the frame before.</param>
    public void Step(Action<double> runFrame)
    {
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
        var (now, before) = (Uptime.Seconds, lastUptime);
        if (now - before is > ShortestAbsence and var absence) Host.ReportAbsence(absence);
        lastUptime = now;
    }

    private void Draw()
    {
        var letterbox = Letterbox;
        (rasteriser.Viewport, Host.PixelScale) = (letterbox.Viewport, letterbox.Scale);
        var hasBars = letterbox.Viewport.Size != letterbox.WindowSize;
        if (hasBars || !Host.Service<SceneDrawing>().IsCovered) Raylib.ClearBackground(Raylib_cs.Color.Black);

        // First, so that a new screen's pictures take the room of the last one's.
        Textures.Sweep();
        painter.Paint(Screen.Size, Host.PixelScale, drawScene);
        Textures.EndFrame();
    }

    /// <summary>
    /// The library only knows whether a button is down at a poll, so short taps need many polls a frame.
    /// </summary>
    private void ListenUntilNextFrame()
    {
        nextFrame = Math.Max(nextFrame + FrameLength, watch.Elapsed.TotalSeconds);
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
