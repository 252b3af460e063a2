namespace Yorunami.Server;

/// <summary>A player's record in matches of two against two.</summary>
[Stored("Pvp")]
internal sealed class PvpRecord
{
    public int WinPoints { get; set; }

    public MatchCounts Ever { get; set; } = new();

    /// <summary>
    /// The player's latest match, or null once its result has been recorded. If the server breaks down, this is all
    /// that is left of the match.
    /// </summary>
    public OpenMatch? Open { get; set; }

    /// <summary>Whether the player has lost their latest match by leaving it, and hasn't been told so yet.</summary>
    public bool HasForfeited { get; set; }

    /// <summary>The result of the last week between the camps for which the player has got medals.</summary>
    public CampsResult? LastResult { get; set; }
}
