using System.Diagnostics;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>A host in a window of any size, with sound, following real time at 60 frames a second.</summary>
public sealed class WindowHost : Host
{
    private const double FrameLength = 1.0 / 60;

    private readonly WindowOptions window;
    private readonly GlRasteriser rasteriser;
    private readonly BatchingPainter painter;
    private readonly WindowInput input;
    private readonly Action<Painter> drawScene;
    private readonly Stopwatch watch = new();
    private double lastFrame, nextFrame;
    private bool isMinimised;

    /// <exception cref="PlatformNotSupportedException">There is no display to open a window on.</exception>
    public WindowHost(HostOptions options, WindowOptions window) : base(options)
    {
        this.window = window;
        // Finding the fonts takes about as long as opening the window.
        Task.Run(() => Font.Of(bold: true));
        NativeHeap.TuneForFrames();
        NativeWindow.Open(window, options.ScreenSize);
        input = new WindowInput();
        rasteriser = new GlRasteriser();
        painter = new BatchingPainter(rasteriser) { Glyphs = { SpreadsWork = true } };
        drawScene = Service<SceneDrawing>().Draw;
        PixelScale = Letterbox.Scale;
        if (window.Icon is { } path && Resources.BuiltIn<Sprite>(path) is { } icon) NativeWindow.SetIcon(icon);
        Provide<Desktop>(new WindowDesktop());
        if (window.HasSound) Service<SoundOutput>().OpenDevice();
        Join(FramePhase.Drawing, Draw);
    }

    public override DateTime UtcNow => DateTime.UtcNow;

    private Letterbox Letterbox => new(NativeWindow.Size, Options.ScreenSize);

    /// <summary>Runs frames until the window is closed or the program quits.</summary>
    public void Run()
    {
        while (IsPlaying) Step();
    }

    /// <summary>Runs and shows one frame, and waits until the next is due. A minimised window runs none.</summary>
    public void Step()
    {
        watch.Start();
        var wasMinimised = isMinimised;
        isMinimised = Raylib.IsWindowMinimized();
        if (isMinimised != wasMinimised) SetPaused(isMinimised);
        Service<SoundOutput>().IsMuted = isMinimised;
        if (!(isMinimised && wasMinimised))
        {
            var now = watch.Elapsed.TotalSeconds;
            RunFrame(now - lastFrame, LongestWindowFrame);
            lastFrame = now;
            Raylib.SwapScreenBuffer();
        }
        ListenUntilNextFrame();
    }

    public override Texture TakePicture()
    {
        Draw();
        return NativeWindow.ReadPicture();
    }

    public override void Dispose()
    {
        if (CurrentOrNone != this) return;
        base.Dispose();
        rasteriser.Dispose();
        Raylib.CloseWindow();
    }

    private void Draw()
    {
        var letterbox = Letterbox;
        (rasteriser.Viewport, PixelScale) = (letterbox.Viewport, letterbox.Scale);
        var hasBars = letterbox.Viewport.Size != letterbox.WindowSize;
        if (hasBars || !Service<SceneDrawing>().IsCovered) Raylib.ClearBackground(Raylib_cs.Color.Black);
        painter.Paint(Options.ScreenSize, PixelScale, drawScene);
        rasteriser.EndFrame();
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
            if (Raylib.WindowShouldClose()) Quit();
            if (!window.KeepsFrameRate || watch.Elapsed.TotalSeconds >= nextFrame) return;
            Thread.Sleep(isMinimised ? 50 : 1);
        }
    }
}
