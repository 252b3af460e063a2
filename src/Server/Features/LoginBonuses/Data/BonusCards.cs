namespace Yorunami.Server;

/// <summary>A player's login bonuses, except for those that begin anew each month.</summary>
[Stored("LoginBonuses")]
internal sealed class BonusCards
{
    /// <summary>The card that a player has in their first week.</summary>
    public BonusCard Beginner { get; init; } = new();

    /// <summary>
    /// The time of a day's first login for which the beginner's card and the month's special card still have to be stamped,
    /// because the client hasn't asked for it yet, or 0.
    /// </summary>
    [Time(TimeKind.Turn)]
    public long EarnedAt { get; set; }
}
