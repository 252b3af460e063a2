namespace Yorunami.Server;

/// <summary>The time of the request that is being served, or the due time of the deed that is being run.</summary>
internal sealed class GameClock
{
    private long setBackBy;

    /// <summary>Unix milliseconds, as all times of the server.</summary>
    public long Now { get; set; }

    /// <summary>The same, but never set back. For what lives in memory and measures time; of no use to the calendar.</summary>
    public long Steady => Now + setBackBy;

    public long After(TimeSpan span) => Now + (long)span.TotalMilliseconds;

    public void NoteSetBack(long by) => setBackBy += by;
}
