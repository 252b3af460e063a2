namespace Yorunami.Server;

/// <summary>
/// What the start of a battle has shown that was then called off. The quest's next battle holds the same: a good treasure isn't
/// lost, and a poor one isn't drawn again.
/// </summary>
[Stored("PromisedWaves")]
internal sealed class PromisedWaves
{
    /// <summary>By quest id.</summary>
    public Dictionary<int, List<Wave>> OfQuests { get; init; } = [];
}
