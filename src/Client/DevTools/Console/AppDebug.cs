namespace Yorunami.Client;

/// <summary>
/// A console that shows the log over the game. A drag from the lower left corner to the upper right corner opens and closes it.
/// From its first opening on, the console records what is logged, the newest entry first.
/// </summary>
public sealed partial class AppDebug : GuiComponent
{
    // How many characters of the log are shown at once.
    private const int MostShown = 1000;

    // A rough limit for the log's length, in characters. When the log is longer, each new entry cuts a piece out of it.
    private const int MostKept = 15000;

    // The beginning and the length of the piece that is cut out, in characters. It lies near the end of the log, where the
    // entries are old.
    private const int CutFrom = 14800, CutLength = 199;

    // How many calls of an entry's stack are kept.
    private const int CallsShown = 3;

    // The size of the corners where the drag begins and ends, as a part of the screen.
    private const float Corner = 0.1f;

    /// <summary>Whether the console is open.</summary>
    public bool isDebug;

    /// <summary>Whether new entries are recorded.</summary>
    public bool isLisener;

    /// <summary>Whether the entries say from where they were logged.</summary>
    public bool enableStack;

    /// <summary>The recorded log, and the text that is searched in it.</summary>
    public string logStr = "", inputStr = "";

    /// <summary>How far the log is scrolled, from 0 to 1.</summary>
    public float sy;

    // 1 while a drag that began in the lower left corner is under way, otherwise 0.
    private int step;
    private int mainThread;

    // Whether the console was opened before.
    private bool once;

    /// <summary>The part of the log that is in sight.</summary>
    public string logStrToView { get; private set; } = "";

    /// <summary>Logs a text, and then each key and each value on a line of its own.</summary>
    public static void Test(string text, Dictionary<string, string> entries)
    {
        EngineLog.Info(text);
        foreach (var (key, value) in entries)
        {
            EngineLog.Info(key);
            EngineLog.Info(value);
        }
    }

    /// <summary>Opens or closes the console. The first time, this also begins to record the log.</summary>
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
        // Entries of other threads are left out, since two threads must not change the text at once.
        if (!isLisener || Environment.CurrentManagedThreadId != mainThread) return;

        var kind = LogKind.Of(entry);
        var stack = enableStack ? LogTrace.Of(entry, CallsShown) + "\n" : "";
        logStr = $"{kind.Name}\n{entry.Message}\n{stack}{logStr}";
        if (logStr.Length > MostKept) logStr = logStr.Remove(CutFrom, CutLength);
        counts[(int)entry.Level]++;
    }
}
