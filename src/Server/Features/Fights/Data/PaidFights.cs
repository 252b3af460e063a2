namespace Yorunami.Server;

[Stored("PaidFights")]
internal sealed class PaidFights
{
    /// <summary>The number of the player's latest fight, which is the only one that can be open.</summary>
    [Time(TimeKind.NoTime)]
    public long Latest { get; set; }
}
