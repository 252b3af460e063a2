namespace Yorunami.Server;

/// <summary>The cards that the client asks to have stamped. The daily one is the month's count of login days.</summary>
[Stored("LoginBonuses")]
internal sealed class BonusCards
{
    public BonusCard Beginner { get; init; } = new();

    public BonusCard Special { get; init; } = new();

    /// <summary>The first login of a game day whose stamps have not been asked for, else 0.</summary>
    public long EarnedAt { get; set; }
}
