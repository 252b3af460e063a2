namespace Yorunami.Server;

/// <summary>The setting for maintenance, which clients learn from the maintenance document.</summary>
public sealed record Maintenance
{
    /// <summary>Whether maintenance keeps players out now, whatever its start and end are.</summary>
    public bool InForce { get; init; }
    public string Message { get; init; } = "ただいまメンテナンス中です。";
    public DateTimeOffset? Start { get; init; }

    /// <summary>When maintenance ends, or null if it lasts until it is called off.</summary>
    public DateTimeOffset? End { get; init; }

    /// <summary>The ids of the players who may play during maintenance, joined by ",".</summary>
    public string DebugPlayers { get; init; } = "";

    /// <summary>
    /// When maintenance begins to keep players out, in Unix milliseconds. Returns <paramref name="now"/> if that has begun
    /// already, and null if maintenance is over or none is planned.
    /// </summary>
    public long? ClosesAt(long now)
    {
        if (InForce) return now;
        if (Start is not { } start) return null;

        var closesAt = Math.Max(start.ToUnixTimeMilliseconds(), now);
        return End?.ToUnixTimeMilliseconds() <= closesAt ? null : closesAt;
    }
}
