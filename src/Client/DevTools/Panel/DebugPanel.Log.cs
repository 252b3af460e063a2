namespace Yorunami.Client;

// For every player, the log gets a banner at each start and end, and a block for each error that tells where it came from.
public sealed partial class DebugPanel
{
    private const string Indent = "\t\t\t\t";

    private static readonly string Rule = new('=', 83);

    private Host? heard;

    private static string Date => $"[date:{Clock.LocalNow:yyyy-MM-dd HH:mm:ss fff}]";

    public static void WriteIo(string text) => EngineLog.Info(text);

    /// <summary>Runs on whichever thread has logged.</summary>
    public static void LogMessageReceivedThreadedHandler(LogEntry entry)
    {
        if (entry.Level != LogLevel.Error) return;
        WriteIo($"Exception:\n{Indent}{Date}\n{Indent}[message:{entry.Message}]\n{Indent}[stackTrace:{LogTrace.Of(entry)}]\n\n");
    }

    private void BeginLog()
    {
        WriteIo(Rule + "\n");
        WriteIo("Start Game:" + Date);
        (heard = Host.Current).Logged += LogMessageReceivedThreadedHandler;
    }

    private void EndLog()
    {
        if (heard is null) return;

        heard.Logged -= LogMessageReceivedThreadedHandler;
        WriteIo($"Game Over:{Date}\n");
        WriteIo(Rule);
    }
}
