namespace Yorunami.Server;

/// <summary>How often each grade of the week's festival has been won.</summary>
[Stored("Festival"), Lasts(Period.EventWeek)]
internal sealed class FestivalClears
{
    public Dictionary<int, int> ByQuest { get; set; } = [];
}
