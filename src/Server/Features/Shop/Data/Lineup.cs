namespace Yorunami.Server;

/// <summary>The offers that the time sale has for one player.</summary>
[Stored("TimeSale")]
internal sealed class Lineup
{
    /// <summary>When the offers were drawn.</summary>
    [Time(TimeKind.Moment)]
    public long Drawn { get; set; }

    /// <summary>The ids of all offers.</summary>
    public List<int> Offers { get; set; } = [];

    /// <summary>The ids of the offers that the player has bought.</summary>
    public List<int> Bought { get; set; } = [];
}
