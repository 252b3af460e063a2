namespace Yorunami.Server;

/// <summary>A player's login bonuses, except for those that begin anew each month.</summary>
[Stored("LoginBonuses")]
internal sealed class BonusCards
{
    /// <summary>The card that a player has in their first week.</summary>
    public BonusCard Beginner { get; init; } = new();

    /// <summary>
    /// The time of a day's first login, as long as the beginner's card and the month's special card still have to get their
    /// stamps for that day, or 0. The cards are stamped when the client asks for it.
    /// </summary>
    [Time(TimeKind.Renewal)]
    public long EarnedAt { get; set; }
}
