namespace Yorunami.Server;

[Stored("PaidFights")]
internal sealed class PaidFights
{
    /// <summary>The number of the last one. No other can be open.</summary>
    public long Latest { get; set; }
}
