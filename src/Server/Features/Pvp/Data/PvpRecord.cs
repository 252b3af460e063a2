namespace Yorunami.Server;

/// <summary>A player's matches of two against two.</summary>
[Stored("Pvp")]
internal sealed class PvpRecord
{
    public int WinPoints { get; set; }

    public MatchCounts Ever { get; set; } = new();

    /// <summary>The last one, until it is booked. A server that breaks down forgets all else of it.</summary>
    public OpenMatch? Open { get; set; }

    /// <summary>Of the last camps' week that was paid.</summary>
    public CampsResult? LastResult { get; set; }
}
