namespace Yorunami.Server;

[Stored("Gacha")]
internal sealed class GachaRecord
{
    public int StartDrawsMade { get; set; }

    /// <summary>The tutorial's draw is free, once.</summary>
    public bool HadTreat { get; set; }
}
