namespace Yorunami.Server;

/// <summary>How often a player has won each quest of a week's festival.</summary>
[Stored("Festival"), Lasts(Period.EventWeek)]
internal sealed class FestivalClears
{
    /// <summary>How many victories the player has, by the quest's id.</summary>
    public Dictionary<int, int> ByQuest { get; set; } = [];
}
