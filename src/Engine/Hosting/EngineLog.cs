namespace Yorunami.Engine;

/// <summary>Writes log lines: to the current host, or to the console when no host is running.</summary>
public static class EngineLog
{
    public static void Info(string text) => Write(new LogEntry(LogLevel.Info, text));

    public static void Warning(string text) => Write(new LogEntry(LogLevel.Warning, text));

    /// <summary>Writes a warning into the log, but not to the player's terminal. For what only helps to trace a fault.</summary>
    public static void QuietWarning(string text) => Write(new LogEntry(LogLevel.Warning, text) { IsQuiet = true });

    public static void Error(string text) => Write(new LogEntry(LogLevel.Error, text));

    public static void Exception(Exception error, object? place) => Write(new LogEntry(LogLevel.Error, $"In {place}", error));

    public static void Guard(Action? callback, object? place)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception error)
        {
            Exception(error, place);
        }
    }

    private static void Write(LogEntry entry)
    {
        if (Host.CurrentOrNone is { } host) host.Record(entry);
        else entry.WriteToConsole();
    }
}
