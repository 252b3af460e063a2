namespace Yorunami.Server;

[Stored("FeatsOfDay"), Lasts(Period.Day)]
internal sealed class MeritsOfDay
{
    /// <summary>The day's counts, by the number of the <see cref="Merit"/>.</summary>
    public Dictionary<int, int> Counts { get; init; } = [];
}
