namespace Yorunami.Server;

/// <summary>The daily missions whose rewards a player has taken on one day, by their ids.</summary>
[Stored("DailyMissions"), Lasts(Period.Day)]
internal sealed class TakenDailies
{
    public SortedSet<int> Ids { get; init; } = [];
}
