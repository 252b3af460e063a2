using System.Diagnostics;
using Raylib_cs;
using Yorunami.Client;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// Gives a journey a window and notes what each of its frames costs. It starts counting behind the line, which runs the
/// server: that is another process in the game.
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
    /// Most frames on the way are skipped, but what the screens behind the title bring to the display is there.
    /// </summary>
    public static Func<bool> NowAndThen { get; } = () => NoReturnSendServiceAPI.isLoginSuccess && Clock.FrameCount % 60 == 0;

    /// <summary>Asked in each frame, just before its drawing.</summary>
    public Func<bool> DrawsWhen { get; set; } = NowAndThen;

    /// <summary>Brings what the scene shows now to the display, outside any frame.</summary>
    public void Prime() => window.TakePicture();

    /// <summary>With the machine to itself and its window on top: a covered one is cheaper to show.</summary>
    public T Alone<T>(Func<T> measure) => Turns.Alone(() =>
    {
        Raylib.SetWindowFocused();
        return measure();
    });

    public List<Cost> Of(Action frames)
    {
        costs.Clear();
        frames();
        return [.. costs];
    }

    private void Begin() => (start, bytesAtStart) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    // What the question costs is not the frame's.
    private void Decide()
    {
        var (asked, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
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

    public readonly record struct Cost(double Milliseconds, long Bytes, bool IsDrawn);
}
