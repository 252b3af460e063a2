namespace Yorunami.Client;

/// <summary>Shows the last lines of the log in a test scene, since many components there only log what they do.</summary>
public sealed class LogTail : Component
{
    private const int MostLines = 5, LongestLine = 120;

    [Wired] public Text lines = null!;

    private readonly Queue<string> latest = new();
    private readonly int mainThread = Environment.CurrentManagedThreadId;

    protected override void OnCreated() => Host.Current.Logged += Add;

    protected override void OnDestroyed() => Host.Current.Logged -= Add;

    private void Add(LogEntry entry)
    {
        // Other threads log too, but must not change an object of the scene.
        if (Environment.CurrentManagedThreadId != mainThread || IsGone) return;

        var line = $"{LogKind.Of(entry).Name}: {entry.Message}".ReplaceLineEndings(" ");
        latest.Enqueue(line[..Math.Min(line.Length, LongestLine)]);
        if (latest.Count > MostLines) latest.Dequeue();
        lines.Value = string.Join('\n', latest);
    }
}
