namespace Yorunami.Server;

/// <summary>The maintenance setting, as clients learn it from the maintenance document.</summary>
public sealed record Maintenance
{
    public bool InForce { get; init; }
    public string Message { get; init; } = "ただいまメンテナンス中です。";
    public DateTimeOffset? Start { get; init; }

    /// <summary>Without one it lasts until it is called off.</summary>
    public DateTimeOffset? End { get; init; }

    /// <summary>The ids of the players who may play all the same, joined by ",".</summary>
    public string DebugPlayers { get; init; } = "";

    /// <summary>From when it keeps players out: now, if it does so already. None if it is over, or nothing is planned.</summary>
    /// <param name="now">In milliseconds, as the answer.</param>
    public long? ClosesAt(long now)
    {
        if (InForce) return now;
        if (Start is not { } start) return null;
        var closesAt = Math.Max(start.ToUnixTimeMilliseconds(), now);
        return End?.ToUnixTimeMilliseconds() <= closesAt ? null : closesAt;
    }
}
