namespace Yorunami.Client;

/// <summary>The transport's latest log lines.</summary>
public static class LogRecode
{
    private const int Capacity = 11;

    private static readonly Queue<string> logQueue = new();

    public static void SetLogQueue(string line)
    {
        if (logQueue.Count == Capacity) logQueue.Dequeue();
        logQueue.Enqueue(line);
    }

    public static string GetLogQueue() => string.Concat(logQueue.Select(line => line + "\n"));
}
