namespace Yorunami.Server;

/// <summary>How often a player has done each of the things that missions count on one calendar day.</summary>
[Stored("FeatsOfDay"), Lasts(Period.Day)]
internal sealed class MeritsOfDay
{
    /// <summary>The day's counts, by the number of the <see cref="Merit"/>.</summary>
    public Dictionary<int, int> Counts { get; init; } = [];
}
