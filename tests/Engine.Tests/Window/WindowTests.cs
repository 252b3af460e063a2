/*
 * Tests the real window, its input and its sound device against a virtual screen. Open makes a
 * silent host whose title lets xdotool find the window, and Xdotool keeps that host stepping while
 * the commands run. For comparisons of pictures, PictureOf runs painting code in a given host and
 * returns the last frame. Each test disposes of its host, and the profile folder is deleted at the
 * end.
 */
using System.Diagnostics;

namespace Yorunami.Engine.Tests;

public sealed class WindowTests : IDisposable
{
    private const string Title = "WindowTests";

    private readonly HostOptions options = new() { ProfileFolder = Directory.CreateTempSubdirectory("window-").FullName };

    public void Dispose() => Directory.Delete(options.ProfileFolder, recursive: true);

    [WindowFact]
    public void AWindowShowsWhatAHeadlessPictureShows()
    {
        var shown = PictureOf(Open(options.ScreenSize), DrawOneOfEverything).ReadPixels();
        var headless = PictureOf(new HeadlessHost(options), DrawOneOfEverything).ReadPixels();

        // Graphics may round differently, so up to 40 values may be off by more than 8.
        Assert.InRange(shown.Zip(headless).Count(pair => Math.Abs(pair.First - pair.Second) > 8), 0, 40);
    }

    [WindowFact]
    public void LettersThatWerePaintedOutOfSightAppearOnceTheirPageIsFull()
    {
        // 20 strings of 20 different letters each, 400 in all, to crowd the page that the first
        // four letters went to.
        var others = Enumerable.Range(0, 20)
            .Select(line => string.Concat(Enumerable.Range('一' + line * 20, 20).Select(letter => (char)letter)));

        var straight = PictureOf(Open(options.ScreenSize), Write("ヨルナミ"));
        var late = PictureOf(
            Open(options.ScreenSize), [.. others.Prepend("ヨルナミ").Select(words => Write(words, isInSight: false)), Write("ヨルナミ")]);

        Assert.Equal(straight.ReadPixels(), late.ReadPixels());

        static Action<Painter> Write(string words, bool isInSight = true) => painter =>
        {
            var text = new TextLayout();
            text.Set(words, new TextStyle { Size = 40 });
            text.Arrange(new Rect(100, 100, 900, 100));
            // The clip of one unit in the corner lies far from the text, so the letters are
            // painted but none can be seen.
            painter.PushClip(isInSight ? Screen.Rect : new Rect(0, 0, 1, 1));
            text.Draw(painter, Matrix3x2.Identity, Color.White);
            painter.PopClip();
        };
    }

    [WindowFact]
    public void AFetchedPictureLeavesTheFramesAloneThatBringOthers()
    {
        using var host = Open(options.ScreenSize);
        new SceneObject("camera").Add<Camera>();
        var sketch = new SceneObject("sketch").Add<Sketch>();
        var wanted = NewPicture();
        // Decoding has to be finished first, or the refusals below could simply mean that the
        // picture isn't ready.
        Assert.True(SpinWait.SpinUntil(wanted.StartDecoding, TimeSpan.FromMinutes(1)));

        // Makes a new picture for each frame that is painted, so each of the three frames brings
        // one to the graphics.
        sketch.Strokes = painter => Sketch.Quad(painter, NewPicture(), new Rect(0, 0, 9, 9), tiles: 1);
        for (var i = 0; i < 3; i++) FetchAndStep();
        sketch.Strokes = _ => { };
        // The frame before this call still brought a picture, so the wanted one is refused once
        // more. The step then runs a frame without one, after which it is accepted.
        FetchAndStep();
        Assert.True(wanted.BringToGraphics());

        static Texture NewPicture() => new(1, 1, () => [255, 255, 255, 255]);

        void FetchAndStep()
        {
            Assert.False(wanted.BringToGraphics());
            host.Step();
        }
    }

    [WindowFact]
    public void AWindowOfAnyShapeKeepsTheProportionAndTheFrameRate()
    {
        using var host = Open(options.ScreenSize);
        new SceneObject("camera").Add<Camera>().Background = Color.White;

        Xdotool(host, $"search --name {Title} windowsize 568 600");
        var picture = host.TakePicture();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < 31; i++) host.Step();

        // 31 steps contain at least 30 full waits of a sixtieth of a second, which is 0.5 seconds.
        Assert.True(watch.Elapsed.TotalSeconds > 0.49);
        Assert.Equal((568, 600, options.ScreenSize), (picture.Width, picture.Height, Screen.Size));
        // The window's width of 568 allows a picture 320 high, which leaves (600 - 320) / 2 = 140
        // rows of black above and below. White thus runs from row 140 to 459.
        Assert.Equal([0, 0xFFFFFF, 0xFFFFFF, 0], new[] { 139, 140, 459, 460 }.Select(y => picture.RgbAt(567, y)));
    }

    [WindowFact]
    public void AMinimisedGameRunsOnAndOnlyARealStopIsToldOf()
    {
        using var host = Open(options.ScreenSize);
        var guard = new SceneObject("guard").Add<Guard>();
        host.Step();
        WindowManager.Minimise(Title);
        for (var i = 0; i < 30; i++) host.Step();
        Assert.True(NativeWindow.IsMinimised);
        WindowManager.Restore(Title);
        for (var i = 0; i < 30; i++) host.Step();
        // 1 + 30 + 30 frames: being minimised neither holds up a frame nor counts as a stop.
        Assert.Equal((61, 0), (guard.Frames, guard.Stops.Count));

        // No step runs meanwhile, as when the whole process is halted. The next step must report
        // it, once and with its length.
        Thread.Sleep(TimeSpan.FromSeconds(5.1));
        host.Step();
        Assert.InRange(Assert.Single(guard.Stops), 5, 6);
    }

    [WindowFact]
    public void MouseKeysAndClipboardReachAFieldInALetterboxedWindow()
    {
        using var host = Open(new Vector2(568, 600));
        var holder = new SceneObject("field", new SceneObject("canvas").Add<Canvas>().Owner);
        holder.Transform.Size = new Vector2(300, 40);
        holder.Transform.AnchoredPosition = new Vector2(-400, 280);
        holder.Add<TouchArea>();
        var field = holder.Add<InputField>();
        Device.Clipboard = "ヨルナミ";

        // The field's centre is 400 left of and 280 above the middle of a screen of 1136 by 640,
        // so 168 from the left and 40 from the top. The window shows it at half size below a bar
        // of 140, which gives 84 and 20 + 140.
        Xdotool(host, $"search --name {Title} windowfocus mousemove --window %1 84 160 click 1");
        Xdotool(host, "type --delay 60 FMx");
        Xdotool(host, "key BackSpace");
        Xdotool(host, "key ctrl+v");

        // BackSpace has removed the x before the clipboard was pasted at the end.
        Assert.Equal("FMヨルナミ", field.Text);
    }

    [WindowFact]
    public void TheSoundDeviceAsksForWhatPlays()
    {
        // Not made by Open, which turns the sound off.
        using var host = new RealTimeHost(options, new WindowOptions(Title));
        var source = new SceneObject("sound").Add<AudioSource>();
        source.Clip = AudioClip.FromOgg(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Audio", "coin.ogg")));
        // Keeps the short sound going however long the device takes to start.
        source.Loop = true;

        source.Play();

        // No frame runs, so only the device can have asked.
        Assert.True(SpinWait.SpinUntil(() => Listen().Any(sample => sample > 0.05f), TimeSpan.FromMinutes(1)));

        static float[] Listen()
        {
            var recording = SoundRecording.Start();
            Thread.Sleep(20);
            return recording.Samples;
        }
    }

    private sealed class Guard : Component
    {
        public int Frames { get; private set; }
        public List<double> Stops { get; } = [];

        protected override void OnFrame() => Frames++;

        /// <summary>
        /// Called with false when the game comes back, and only then is the length of the absence
        /// known. Stops thus holds one entry for each return.
        /// </summary>
        protected override void OnApplicationPaused(bool paused)
        {
            if (!paused) Stops.Add(Clock.LastAbsence);
        }
    }

    private RealTimeHost Open(Vector2 size) => new(options, new WindowOptions(Title) { Size = size, HasSound = false });

    /// <summary>
    /// The host must step while xdotool runs, since nothing else handles the window's events. The
    /// six further frames are for events that arrive after xdotool has ended.
    /// </summary>
    private static void Xdotool(RealTimeHost host, string commands)
    {
        using var process = Process.Start("xdotool", commands);
        while (!process.HasExited) host.Step();
        for (var i = 0; i < 6; i++) host.Step();
    }

    // Draws some frames one after the other, and returns the picture of the last one.
    private static Texture PictureOf(Host host, params Action<Painter>[] frames)
    {
        using (host)
        {
            new SceneObject("camera").Add<Camera>().Background = Color.FromRgb(0x43358F);
            var sketch = new SceneObject("sketch").Add<Sketch>();
            foreach (var strokes in frames[..^1])
            {
                sketch.Strokes = strokes;
                // Taking a picture also draws the frame, so this replaces a step.
                host.TakePicture();
            }
            sketch.Strokes = frames[^1];
            return host.TakePicture();
        }
    }

    /// <summary>
    /// Paints each kind of thing once, so that a difference between two hosts shows in one picture:
    /// materials, a kept picture, triangles with depth, and clipped text.
    /// </summary>
    private static void DrawOneOfEverything(Painter painter)
    {
        var tile = new Texture(2, 2, () => [255, 0, 0, 255, 0, 128, 0, 128, 0, 0, 255, 255, 255, 255, 0, 255]) { Repeat = true };
        var figure = new Material(Shaders.Figure);
        var shine = new Material(Shaders.Shine);
        foreach (var name in new[] { "White", "Grey" }) figure.Set(name, 0.4f);
        foreach (var name in new[] { "_X", "_Y", "_StartPoint", "_Width" }) shine.Set(name, 0.5f);
        var whitening = new Material(Shaders.Whitening);
        whitening.Set("_Color", new Color(1, 0.8f, 0.6f, 0.7f));
        // Five squares side by side, 20 apart. The third, in grey, is drawn opaque, and the last
        // has no material.
        foreach (var (index, material) in new[] { figure, shine, new Material(Shaders.Grey), whitening, null }.Index())
        {
            painter.Material = material;
            painter.Opaque = index == 2;
            Sketch.Quad(painter, tile, new Rect(20 + index * 220, 420, 200, 200), tiles: 2);
        }

        // Both settings stay with the painter until they are changed, so they would affect what
        // follows.
        painter.Material = null;
        painter.Opaque = false;
        // Must come before the white fill. The kept picture is then laid over the white at 0.7, so
        // the squares shine through paler.
        painter.KeepPicture(new Rect(150, 380, 400, 100));
        painter.Fill(new Rect(150, 380, 400, 100), Color.White);
        painter.CoverWithKept(new Rect(150, 380, 400, 100), 0.7f);

        Vertex near = new(new(20, 20), new(0, 4), uint.MaxValue), far = new(new(200, 300), new(0, 0), 0x00808080, Distance: 3);
        // Texture coordinates go up to 4, which works because the tile repeats. Only the far
        // corner has a distance of 3, so the texture has to be drawn in perspective.
        painter.Triangles(tile, [near, far, near with { Position = new(500, 20), Uv = new(4, 4) }], [0, 1, 2]);

        var text = new TextLayout();
        text.Set(
            "ヨルナミ 1,280", new TextStyle { Size = 56, Rim = 8, Shadow = 3, Slant = 0.15f, FootColor = Color.FromRgb(0xFFC83D) });
        text.Arrange(new Rect(600, 100, 400, 100));
        // Starts 20 right of the text's area, so the clip can cut the straight text as well as the
        // turned one.
        painter.PushClip(new Rect(620, 0, 300, 640));
        text.Draw(painter, Matrix3x2.Identity, Color.White);
        text.Draw(painter, Matrix3x2.CreateRotation(0.2f), Color.White);
    }
}
