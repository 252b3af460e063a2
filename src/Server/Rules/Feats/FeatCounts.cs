/*
 * Holds a player's all-time counts by feat number; a missing entry reads as 0.
 */
namespace Yorunami.Server;

[Stored("Feats")]
internal sealed class FeatCounts
{
    public Dictionary<int, int> Ever { get; init; } = [];
}
