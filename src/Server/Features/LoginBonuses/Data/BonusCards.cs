namespace Yorunami.Server;

[Stored("LoginBonuses")]
internal sealed class BonusCards
{
    public BonusCard Beginner { get; init; } = new();

    /// <summary>
    /// The first login of a game day for which this card and the month's special one have yet to be stamped, because the client
    /// hasn't asked; else 0.
    /// </summary>
    [Time(TimeKind.Turn)]
    public long EarnedAt { get; set; }
}
