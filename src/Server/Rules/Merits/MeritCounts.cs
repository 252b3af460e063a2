namespace Yorunami.Server;

[Stored("Feats")]
internal sealed class MeritCounts
{
    /// <summary>The counts since the player's beginning, by the number of the <see cref="Merit"/>.</summary>
    public Dictionary<int, int> Ever { get; init; } = [];
}
