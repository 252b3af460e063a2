namespace Yorunami.Server;

/// <summary>The offers that the time sale has for one player, by their ids.</summary>
[Stored("TimeSale")]
internal sealed class Lineup
{
    [Time(TimeKind.Moment)]
    public long Drawn { get; set; }

    public List<int> Offers { get; set; } = [];

    public List<int> Bought { get; set; } = [];
}
