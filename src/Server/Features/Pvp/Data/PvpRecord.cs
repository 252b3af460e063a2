namespace Yorunami.Server;

/// <summary>A player's matches of two against two.</summary>
[Stored("Pvp")]
internal sealed class PvpRecord
{
    public int WinPoints { get; set; }

    public MatchCounts Ever { get; set; } = new();

    /// <summary>Of the last camps' week that was paid.</summary>
    public CampsResult? LastResult { get; set; }
}
