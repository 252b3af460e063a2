namespace Yorunami.Server;

/// <summary>How often a player has won each grade of a week's festival.</summary>
[Stored("Festival"), Lasts(Period.EventWeek)]
internal sealed class FestivalClears
{
    /// <summary>The numbers of victories, by the id of the grade's quest.</summary>
    public Dictionary<int, int> ByQuest { get; set; } = [];
}
