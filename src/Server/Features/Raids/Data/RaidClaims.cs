namespace Yorunami.Server;

/// <summary>What a player has been paid for the points of one week.</summary>
[Stored("RaidClaims"), Lasts(Period.EventWeek)]
internal sealed class RaidClaims
{
    /// <summary>The point rewards that were taken.</summary>
    public List<int> Ids { get; init; } = [];

    /// <summary>What came by mail for the guild's place.</summary>
    public List<Gift> Mailed { get; init; } = [];
}
