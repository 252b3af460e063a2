namespace Yorunami.Server;

[Stored("Stall")]
internal sealed class StallVisits
{
    [Time(TimeKind.Moment)]
    public long LastReceipt { get; set; }

    /// <summary>How many gifts were taken at each of the stall's hours.</summary>
    public Dictionary<int, int> ByHour { get; set; } = [];
}
