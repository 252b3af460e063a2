namespace Yorunami.Server;

/// <summary>The numbers that a player's paid fights have got.</summary>
[Stored("PaidFights")]
internal sealed class PaidFights
{
    /// <summary>The number of the player's latest fight, which is the only one that can be open.</summary>
    [Time(TimeKind.None)]
    public long Latest { get; set; }
}
