namespace Yorunami.Server;

/// <summary>A player's matches of two against two.</summary>
[Stored("Pvp")]
internal sealed class PvpRecord
{
    public int WinPoints { get; set; }

    public MatchCounts Ever { get; set; } = new();

    /// <summary>The last one, until it is booked. A server that breaks down forgets all else of it.</summary>
    public OpenMatch? Open { get; set; }

    /// <summary>The last match was lost by leaving it, and the player has not been back in the lobby, where they hear of it.</summary>
    public bool HasForfeited { get; set; }

    /// <summary>Of the last camps' week that was paid.</summary>
    public CampsResult? LastResult { get; set; }
}
