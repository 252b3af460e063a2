namespace Yorunami.Server;

/// <summary>The daily missions whose rewards the player has had on one day.</summary>
[Stored("DailyMissions"), Lasts(Period.Day)]
internal sealed class TakenDailies
{
    public SortedSet<int> Ids { get; init; } = [];
}
