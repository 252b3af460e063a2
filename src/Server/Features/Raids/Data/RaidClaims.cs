namespace Yorunami.Server;

/// <summary>The point rewards that a player has taken in one week.</summary>
[Stored("RaidClaims")]
internal sealed class RaidClaims
{
    public long Week { get; set; }
    public List<int> Ids { get; set; } = [];
}
