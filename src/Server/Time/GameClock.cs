namespace Yorunami.Server;

/// <summary>The time of the request that is being served, or the due time of the deed that is being run.</summary>
internal sealed class GameClock
{
    /// <summary>The present time in Unix milliseconds, like all times of the server.</summary>
    public long Now { get; set; }

    /// <summary>
    /// A count of milliseconds that nobody can set, and that stands still while the machine sleeps. It measures how long
    /// something takes that lives in memory, and doesn't tell the date.
    /// </summary>
    public long Steady { get; set; }

    public long After(TimeSpan span) => Now + (long)span.TotalMilliseconds;

    public long Before(TimeSpan span) => After(-span);
}
