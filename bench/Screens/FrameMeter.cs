using System.Diagnostics;
using Raylib_cs;
using Yorunami.Client;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// Gives a journey a window, and notes what each of its frames costs. In a journey the server runs at a frame's beginning. It
/// would be another process in the game, so the count begins after it.
/// </summary>
internal sealed class FrameMeter : HostService
{
    private readonly HostWindow window = new(Windows.Options);
    private readonly List<Cost> costs = new(10_000);
    private long start, bytesAtStart;

    public FrameMeter(Journey game)
    {
        Host.Provide(this);
        RunIn(FramePhase.Input, Begin);
        RunIn(FramePhase.Layout, Decide);
        game.EveryFrame(End);
    }

    /// <summary>
    /// Draws one frame in sixty after the login. That is enough for the display to get what the screens on the way need.
    /// </summary>
    public static Func<bool> NowAndThen { get; } = () => NoReturnSendServiceAPI.isLoginSuccess && Clock.FrameCount % 60 == 0;

    /// <summary>Says for each frame whether it is drawn. It is asked just before the drawing.</summary>
    public Func<bool> DrawsWhen { get; set; } = NowAndThen;

    /// <summary>Brings what the scene shows now to the display, outside any frame.</summary>
    public void Prime() => window.TakePicture();

    /// <summary>
    /// Measures something while no other process does. The window comes to the front, since a covered one would be cheaper to
    /// show.
    /// </summary>
    public T Alone<T>(Func<T> measure) => Turns.Alone(() =>
    {
        Raylib.SetWindowFocused();
        return measure();
    });

    /// <summary>Runs some frames, and returns what each has cost.</summary>
    public List<Cost> Of(Action frames)
    {
        costs.Clear();
        frames();
        return [.. costs];
    }

    private void Begin()
    {
        start = Stopwatch.GetTimestamp();
        bytesAtStart = GC.GetAllocatedBytesForCurrentThread();
    }

    private void Decide()
    {
        // What it costs to ask is taken out of the frame's cost.
        var asked = Stopwatch.GetTimestamp();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        window.IsDrawing = DrawsWhen();
        start += Stopwatch.GetTimestamp() - asked;
        bytesAtStart += GC.GetAllocatedBytesForCurrentThread() - bytes;
    }

    private void End()
    {
        if (window.IsDrawing)
        {
            Raylib.SwapScreenBuffer();
            Raylib.PollInputEvents();
        }

        var bytes = GC.GetAllocatedBytesForCurrentThread() - bytesAtStart;
        costs.Add(new Cost(Stopwatch.GetElapsedTime(start).TotalMilliseconds, bytes, window.IsDrawing));
    }

    /// <summary>The time that a frame has taken, and the bytes that it has allocated.</summary>
    public readonly record struct Cost(double Milliseconds, long Bytes, bool IsDrawn);
}
