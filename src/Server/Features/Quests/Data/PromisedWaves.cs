namespace Yorunami.Server;

/// <summary>
/// The waves of battles that were called off after they had begun. The quest's next battle has the same waves, so that a good
/// treasure isn't lost, and a poor one isn't drawn again.
/// </summary>
[Stored("PromisedWaves")]
internal sealed class PromisedWaves
{
    public Dictionary<int, List<Wave>> OfQuests { get; init; } = [];
}
