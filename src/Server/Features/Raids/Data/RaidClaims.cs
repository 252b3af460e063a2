namespace Yorunami.Server;

[Stored("RaidClaims"), Lasts(Period.EventWeek)]
internal sealed class RaidClaims
{
    /// <summary>The ids of the rewards for personal points that the player has taken.</summary>
    public List<int> Ids { get; init; } = [];

    /// <summary>What the player has got by mail for their guild's place.</summary>
    public List<Gift> Mailed { get; init; } = [];
}
