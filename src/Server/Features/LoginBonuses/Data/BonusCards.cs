namespace Yorunami.Server;

/// <summary>A player's login bonuses, except for those that begin anew each month.</summary>
[Stored("LoginBonuses")]
internal sealed class BonusCards
{
    /// <summary>The card that a player has in their first week.</summary>
    public BonusCard Beginner { get; init; } = new();

    /// <summary>
    /// The first login of the day for which the beginner's card and the month's special card still have to be stamped, or 0.
    /// </summary>
    [Time(TimeKind.Renewal)]
    public long EarnedAt { get; set; }
}
