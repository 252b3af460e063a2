using System.Data.Common;

namespace Yorunami.Server;

/// <summary>
/// Says each error once. One that goes on, as on a full disk, comes again every ten minutes, with the number of times that
/// it was kept back.
/// </summary>
internal sealed class SparingLog(ILogger log, TimeProvider clock) : ILogger
{
    private const int MostCauses = 1000;
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(10);

    private readonly Lock use = new();
    private readonly Dictionary<string, (long SaidAt, int KeptBack)> causes = [];

    public bool IsEnabled(LogLevel level) => log.IsEnabled(level);

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => log.BeginScope(state);

    public void Log<TState>(LogLevel level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        var keptBack = level < LogLevel.Error ? 0 : CountKeptBack(CauseOf(error) ?? format(state, error));
        if (keptBack == 0) log.Log(level, id, state, error, format);
        else if (keptBack > 0) log.Log(level, id, state, error, (said, e) => $"{format(said, e)} ({keptBack} times more since the last)");
    }

    // One full disk fails many things in many places. A fault of our own is known by its place.
    private static string? CauseOf(Exception? error) =>
        error is DbException or IOException or UnauthorizedAccessException ? error.Message : error?.ToString();

    /// <returns>None when it is to be kept back itself.</returns>
    private int? CountKeptBack(string cause)
    {
        lock (use)
        {
            if (causes.TryGetValue(cause, out var known) && clock.GetElapsedTime(known.SaidAt) < Pause)
            {
                causes[cause] = known with { KeptBack = known.KeptBack + 1 };
                return null;
            }

            if (causes.Count == MostCauses) causes.Clear();
            causes[cause] = (clock.GetTimestamp(), 0);
            return known.KeptBack;
        }
    }
}
