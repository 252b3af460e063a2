namespace Yorunami.Server;

/// <summary>The time of the request that is being served, or the due time of the deed that is being run.</summary>
internal sealed class GameClock
{
    /// <summary>Unix milliseconds, as all times of the server.</summary>
    public long Now { get; set; }

    public long After(TimeSpan span) => Now + (long)span.TotalMilliseconds;
}
