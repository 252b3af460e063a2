namespace Yorunami.Client;

/// <summary>Keeps the latest log lines of the connections to the server.</summary>
public static class LogRecode
{
    private const int Capacity = 11;

    private static readonly PerHost<Queue<string>> Lines = new(() => []);

    public static void SetLogQueue(string line)
    {
        if (Lines.Value.Count == Capacity) Lines.Value.Dequeue();
        Lines.Value.Enqueue(line);
    }

    public static string GetLogQueue() => string.Concat(Lines.Value.Select(line => line + "\n"));
}
