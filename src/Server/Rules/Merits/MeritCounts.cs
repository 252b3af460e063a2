namespace Yorunami.Server;

[Stored("Feats")]
internal sealed class MeritCounts
{
    public Dictionary<int, int> Ever { get; init; } = [];
}
