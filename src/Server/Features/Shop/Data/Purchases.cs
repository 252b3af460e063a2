namespace Yorunami.Server;

/// <summary>How often a player has bought each of the limited goods, by the id of the goods' row.</summary>
[Stored("Purchases")]
internal sealed class Purchases
{
    public Dictionary<int, Tally> Shop { get; set; } = [];
    public Dictionary<int, Tally> Exchange { get; set; } = [];
}
