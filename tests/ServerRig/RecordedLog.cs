/*
 * Keeps log entries of level Warning and above as text in two thread-safe queues, and drops the
 * rest.
 */
using System.Collections.Concurrent;
using Microsoft.Extensions.Logging;

namespace Yorunami.ServerRig;

/// <summary>The server's log, kept for a test to look at.</summary>
public sealed class RecordedLog : ILogger
{
    public ConcurrentQueue<string> Warnings { get; } = new();

    public ConcurrentQueue<string> Errors { get; } = new();

    bool ILogger.IsEnabled(LogLevel level) => level >= LogLevel.Warning;

    IDisposable? ILogger.BeginScope<TState>(TState state) => null;

    void ILogger.Log<TState>(LogLevel level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        // A caller may log without asking IsEnabled first.
        if (level < LogLevel.Warning) return;

        // Critical entries land among the errors too.
        var entries = level == LogLevel.Warning ? Warnings : Errors;
        // Without an exception, the text ends in a space.
        entries.Enqueue($"{format(state, error)} {error}");
    }
}
