namespace Yorunami.Server;

[Stored("Gacha")]
internal sealed class GachaRecord
{
    /// <summary>How often the player has used the gacha for beginners.</summary>
    public int StartDrawsMade { get; set; }

    /// <summary>
    /// Whether the player has had their one free draw. The tutorial leads to it, but if it was refused
    /// there, it can be had later.
    /// </summary>
    public bool HadTreat { get; set; }

    /// <summary>
    /// The ids of the units' forms that the last draw has brought. While the greeting <see cref="Greeting.LastDraw"/> is due, the
    /// player hasn't seen them.
    /// </summary>
    public List<int> LastDrawn { get; set; } = [];
}
