namespace Yorunami.Server;

/// <summary>The maintenance setting, as clients learn it from the maintenance document.</summary>
public sealed record Maintenance
{
    public bool InForce { get; init; }
    public string Message { get; init; } = "ただいまメンテナンス中です。";
    public DateTimeOffset? Start { get; init; }
    public DateTimeOffset? End { get; init; }

    /// <summary>The ids of the players who may play all the same, joined by ",".</summary>
    public string DebugPlayers { get; init; } = "";

    /// <summary>The games go back to the title then. Client and server measure it at moments of their own.</summary>
    public bool IsAtHand(long now) =>
        now / 1000 >= Start?.ToUnixTimeSeconds() - ClosingNotice.Seconds - 1 && !HasEnded(now);

    /// <summary>Its window lies ahead, or keeps them out.</summary>
    public bool Concerns(int playerId, long now) => Start?.ToUnixTimeMilliseconds() is { } start && !HasEnded(now)
        && (start > now || !DebugPlayers.Split(',', StringSplitOptions.TrimEntries).Contains($"{playerId}"));

    private bool HasEnded(long now) => now / 1000 >= End?.ToUnixTimeSeconds();
}
