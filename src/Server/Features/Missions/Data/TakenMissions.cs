namespace Yorunami.Server;

/// <summary>The missions whose rewards the player has had for good.</summary>
[Stored("Missions")]
internal sealed class TakenMissions
{
    public SortedSet<int> Achievements { get; init; } = [];
}
