namespace Yorunami.Server;

/// <summary>
/// What the start of a battle has shown that was then called off. The quest's next battle holds the same: a good treasure isn't
/// lost, and a poor one isn't drawn again.
/// </summary>
[Stored("PromisedWaves")]
internal sealed record PromisedWaves(int QuestId, List<Wave> Waves);
