namespace Yorunami.Server;

[Stored("Feats")]
internal sealed class FeatCounts
{
    public Dictionary<int, int> Ever { get; init; } = [];

    /// <summary>The number of the calendar day that <see cref="OnDay"/> counts.</summary>
    public long Day { get; set; }

    public Dictionary<int, int> OnDay { get; init; } = [];
}
