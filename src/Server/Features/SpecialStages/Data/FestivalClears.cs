namespace Yorunami.Server;

/// <summary>How often each grade of this week's festival has been won.</summary>
[Stored("Festival")]
internal sealed class FestivalClears
{
    public Dictionary<int, int> ByQuest { get; set; } = [];
}
