using System.Data.Common;

namespace Yorunami.Server;

/// <summary>
/// A log that writes each error once. An error that goes on, as on a full disk, is written again every ten minutes, with the
/// number of times that it was kept back.
/// </summary>
internal sealed class SparingLog(ILogger log, TimeProvider clock) : ILogger
{
    private const int MostReports = 1000;
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(10);

    private readonly Lock use = new();
    private readonly Dictionary<string, (long WrittenAt, int KeptBack)> reports = [];

    public bool IsEnabled(LogLevel level) => log.IsEnabled(level);

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => log.BeginScope(state);

    public void Log<TState>(LogLevel level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        if (level < LogLevel.Error)
        {
            log.Log(level, id, state, error, format);
            return;
        }

        var keptBack = Note(KeyOf(error) ?? format(state, error));
        if (keptBack is null) return;

        if (keptBack == 0) log.Log(level, id, state, error, format);
        else log.Log(level, id, state, error, (content, e) => $"{format(content, e)} ({keptBack} times more since the last)");
    }

    // The text by which two reports count as the same error. A full disk makes many things fail in many places, always with the
    // same message. A fault in the program is recognised by its stack trace.
    private static string? KeyOf(Exception? error) =>
        error is DbException or IOException or UnauthorizedAccessException ? error.Message : error?.ToString();

    // Notes that an error has occurred, and returns how often it was kept back since it was last written, or null if it has to be
    // kept back now, too.
    private int? Note(string key)
    {
        lock (use)
        {
            var isKnown = reports.TryGetValue(key, out var known);
            if (isKnown && clock.GetElapsedTime(known.WrittenAt) < Pause)
            {
                reports[key] = known with { KeptBack = known.KeptBack + 1 };
                return null;
            }

            // This keeps the memory small. At worst, some errors are written again too early.
            if (reports.Count == MostReports) reports.Clear();
            reports[key] = (clock.GetTimestamp(), 0);
            return isKnown ? known.KeptBack : 0;
        }
    }
}
