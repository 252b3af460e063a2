namespace Yorunami.Server;

/// <summary>The achievements whose rewards a player has taken, by their ids.</summary>
[Stored("Missions")]
internal sealed class TakenMissions
{
    public SortedSet<int> Achievements { get; init; } = [];
}
