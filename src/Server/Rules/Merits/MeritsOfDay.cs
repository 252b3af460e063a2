namespace Yorunami.Server;

[Stored("FeatsOfDay"), Lasts(Period.Day)]
internal sealed class MeritsOfDay
{
    public Dictionary<int, int> Counts { get; init; } = [];
}
