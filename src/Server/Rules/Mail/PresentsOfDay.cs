namespace Yorunami.Server;

/// <summary>How many presents a player has got on one day.</summary>
[Stored("Presents"), Lasts(Period.GameDay)]
internal sealed class PresentsOfDay
{
    public int Count { get; set; }
}
