namespace Yorunami.Server;

/// <summary>The time of the request that is being served, or the due time of the deed that is being run.</summary>
internal sealed class GameClock
{
    /// <summary>Unix milliseconds, as all times of the server.</summary>
    public long Now { get; set; }

    /// <summary>
    /// Milliseconds that nobody sets and that rest while the machine sleeps. For what lives in memory and measures time; of no
    /// use to the calendar.
    /// </summary>
    public long Steady { get; set; }

    public long After(TimeSpan span) => Now + (long)span.TotalMilliseconds;
}
