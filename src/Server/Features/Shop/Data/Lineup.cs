namespace Yorunami.Server;

/// <summary>What the time sale offers to one player.</summary>
[Stored("TimeSale")]
internal sealed class Lineup
{
    [Time(TimeKind.Moment)]
    public long Drawn { get; set; }
    public List<int> Offers { get; set; } = [];
    public List<int> Bought { get; set; } = [];
}
