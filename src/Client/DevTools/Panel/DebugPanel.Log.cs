namespace Yorunami.Client;

// Marks the start and the end of the game in the log, and adds to each error from where it came. This is done for every player,
// not only for developers.
public sealed partial class DebugPanel
{
    private const string Indent = "\t\t\t\t";

    private static readonly string Rule = new('=', 83);

    private Host? loggingHost;

    private static string Date => $"[date:{Clock.LocalNow:yyyy-MM-dd HH:mm:ss fff}]";

    public static void WriteIo(string text) => EngineLog.Info(text);

    /// <summary>Logs the details of an error. It is called on the thread that has logged the error.</summary>
    public static void LogMessageReceivedThreadedHandler(LogEntry entry)
    {
        if (entry.Level != LogLevel.Error) return;
        var stack = LogTrace.Of(entry);
        WriteIo($"Exception:\n{Indent}{Date}\n{Indent}[message:{entry.Message}]\n{Indent}[stackTrace:{stack}]\n\n");
    }

    private void BeginLog()
    {
        WriteIo(Rule + "\n");
        WriteIo("Start Game:" + Date);
        loggingHost = Host.Current;
        loggingHost.Logged += LogMessageReceivedThreadedHandler;
    }

    private void EndLog()
    {
        if (loggingHost is null) return;

        loggingHost.Logged -= LogMessageReceivedThreadedHandler;
        WriteIo($"Game Over:{Date}\n");
        WriteIo(Rule);
    }
}
