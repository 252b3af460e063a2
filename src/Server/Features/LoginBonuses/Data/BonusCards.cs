namespace Yorunami.Server;

/// <summary>The cards that the client asks to have stamped. The daily one is the month's count of login days.</summary>
[Stored("LoginBonuses")]
internal sealed class BonusCards
{
    public BonusCard Beginner { get; init; } = new();

    public BonusCard Special { get; init; } = new();

    /// <summary>The first login of the player's latest game day. It has earned the day's stamps, asked for or not.</summary>
    public long EarnedAt { get; set; }
}
