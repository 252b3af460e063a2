namespace Yorunami.Server;

/// <summary>What the player has bought of the limited rows, by their ids.</summary>
[Stored("Purchases")]
internal sealed class Purchases
{
    public Dictionary<int, Tally> Shop { get; set; } = [];
    public Dictionary<int, Tally> Exchange { get; set; } = [];
}
