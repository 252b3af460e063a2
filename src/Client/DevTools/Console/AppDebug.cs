namespace Yorunami.Client;

/// <summary>
/// The log, over the game. A drag from the lower left corner to the upper right one opens and closes it; from the first
/// opening on it keeps what is logged, the newest entry first.
/// </summary>
public sealed partial class AppDebug : GuiComponent
{
    private const int MostShown = 1000, MostKept = 15000, CutFrom = 14800, CutLength = 199, CallsShown = 3;
    private const float Corner = 0.1f;

    public bool isDebug, isLisener, enableStack;
    public string logStr = "", inputStr = "";

    /// <summary>How far the log is scrolled, from 0 to 1.</summary>
    public float sy;

    private int step, mainThread;
    private bool once;

    public string logStrToView { get; private set; } = "";

    public static void Test(string text, Dictionary<string, string> entries)
    {
        EngineLog.Info(text);
        foreach (var (key, value) in entries)
        {
            EngineLog.Info(key);
            EngineLog.Info(value);
        }
    }

    public void Init()
    {
        isDebug = !isDebug;
        if (once) return;

        Log.isDebug = once = isLisener = enableStack = true;
        mainThread = Environment.CurrentManagedThreadId;
        Host.Current.Logged += Capture;
    }

    protected override void OnFrame()
    {
        if (isDebug && Input.WentDown(Key.Escape)) Init();
        FollowGesture();
        var start = (int)(logStr.Length * Math.Clamp(sy, 0, 1));
        var slice = logStr.AsSpan(start, Math.Min(MostShown, logStr.Length - start));
        if (slice.SequenceEqual(logStrToView)) return;
        logStrToView = slice.ToString();
        shownLines = logStrToView.Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    protected override void OnDestroyed() => Host.Current.Logged -= Capture;

    private void FollowGesture()
    {
        if (Input.Touch is not { } touch) return;

        var share = touch.Position / Screen.Size;
        if (touch.Phase == TouchPhase.Began && share is { X: < Corner, Y: < Corner }) step = 1;
        if (touch.Phase == TouchPhase.Ended) step = 0;
        if (step != 1 || share is not { X: > 1 - Corner, Y: > 1 - Corner }) return;
        Init();
        step = 0;
    }

    private void Capture(LogEntry entry)
    {
        if (!isLisener || Environment.CurrentManagedThreadId != mainThread) return;

        var kind = LogKind.Of(entry);
        var stack = enableStack ? LogTrace.Of(entry, CallsShown) + "\n" : "";
        logStr = $"{kind.Name}\n{entry.Message}\n{stack}{logStr}";
        if (logStr.Length > MostKept) logStr = logStr.Remove(CutFrom, CutLength);
        counts[(int)entry.Level]++;
    }
}
