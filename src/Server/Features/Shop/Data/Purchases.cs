namespace Yorunami.Server;

/// <summary>What a player has bought in the shop and in the exchange of the goods that are limited, by the rows' ids.</summary>
[Stored("Purchases")]
internal sealed class Purchases
{
    public Dictionary<int, Tally> Shop { get; set; } = [];
    public Dictionary<int, Tally> Exchange { get; set; } = [];
}
