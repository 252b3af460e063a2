namespace Yorunami.Server;

/// <summary>How often a player has won each quest of a week's festival.</summary>
[Stored("Festival"), Lasts(Period.EventWeek)]
internal sealed class FestivalClears
{
    public Dictionary<int, int> ByQuest { get; set; } = [];
}
