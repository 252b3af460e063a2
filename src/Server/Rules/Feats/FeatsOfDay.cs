/*
 * Holds the day's counts, which Feats.Record raises together with the all-time ones.
 */
namespace Yorunami.Server;

[Stored("FeatsOfDay"), Lasts(Period.Day)]
internal sealed class FeatsOfDay
{
    public Dictionary<int, int> Counts { get; init; } = [];
}
