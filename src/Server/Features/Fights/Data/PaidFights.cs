namespace Yorunami.Server;

[Stored("PaidFights")]
internal sealed class PaidFights
{
    /// <summary>The number of the last one. No other can be open.</summary>
    [Time(TimeKind.None)]
    public long Latest { get; set; }
}
