namespace Yorunami.Client;

/// <summary>
/// A console that shows the log over the game. A drag from the lower left corner to the upper right corner opens and closes it.
/// From its first opening on, the console records what is logged, the newest entry first.
/// </summary>
public sealed partial class AppDebug : GuiComponent
{
    private const int MostCharactersShown = 1000;

    // When the log is longer than this, each new entry cuts a piece out near its end, where the entries are old. If new entries
    // are longer than the piece, the log goes on growing.
    private const int RoughLengthLimit = 15000;
    private const int CutFrom = 14800, CutLength = 199;
    private const int CallsShown = 3;
    private const float CornerShare = 0.1f;

    /// <summary>Whether the console is open.</summary>
    public bool isDebug;

    /// <summary>Whether new entries are recorded.</summary>
    public bool isLisener;

    public bool enableStack;

    /// <summary>The recorded log, and the text that is searched in it.</summary>
    public string logStr = "", inputStr = "";

    /// <summary>How far the log is scrolled, from 0 to 1. At 1 its end has just left the view, and nothing is shown.</summary>
    public float sy;

    // 1 while a drag that began in the lower left corner is under way, otherwise 0.
    private int step;
    private int mainThread;

    private bool once;

    public string logStrToView { get; private set; } = "";

    /// <summary>Logs some lines, to try the console out.</summary>
    public static void Test(string text, Dictionary<string, string> entries)
    {
        EngineLog.Info(text);
        foreach (var (key, value) in entries)
        {
            EngineLog.Info(key);
            EngineLog.Info(value);
        }
    }

    /// <summary>Opens or closes the console.</summary>
    public void Init()
    {
        isDebug = !isDebug;
        if (once) return;

        once = true;
        Log.isDebug = true;
        isLisener = true;
        enableStack = true;
        mainThread = Environment.CurrentManagedThreadId;
        Host.Current.Logged += Capture;
    }

    protected override void OnFrame()
    {
        if (isDebug && Input.WentDown(Key.Escape)) Init();
        FollowGesture();
        var start = (int)(logStr.Length * Math.Clamp(sy, 0, 1));
        var slice = logStr.AsSpan(start, Math.Min(MostCharactersShown, logStr.Length - start));
        if (slice.SequenceEqual(logStrToView)) return;
        logStrToView = slice.ToString();
        shownLines = logStrToView.Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    protected override void OnDestroyed() => Host.Current.Logged -= Capture;

    private void FollowGesture()
    {
        if (Input.Touch is not { } touch) return;

        var share = touch.Position / Screen.Size;
        if (touch.Phase == TouchPhase.Began && share is { X: < CornerShare, Y: < CornerShare }) step = 1;
        if (touch.Phase == TouchPhase.Ended) step = 0;
        if (step != 1 || share is not { X: > 1 - CornerShare, Y: > 1 - CornerShare }) return;
        Init();
        step = 0;
    }

    private void Capture(LogEntry entry)
    {
        // Entries of other threads are left out, since two threads must not change the text at once.
        if (!isLisener || Environment.CurrentManagedThreadId != mainThread) return;

        var kind = LogKind.Of(entry);
        var stack = enableStack ? LogTrace.Of(entry, CallsShown) + "\n" : "";
        logStr = $"{kind.Name}\n{entry.Message}\n{stack}{logStr}";
        if (logStr.Length > RoughLengthLimit) logStr = logStr.Remove(CutFrom, CutLength);
        counts[(int)entry.Level]++;
    }
}
