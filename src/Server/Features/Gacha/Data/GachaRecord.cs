namespace Yorunami.Server;

[Stored("Gacha")]
internal sealed class GachaRecord
{
    public int StartDrawsMade { get; set; }

    /// <summary>The draw that the tutorial leads to is free, once; also later, should it have been refused there.</summary>
    public bool HadTreat { get; set; }

    /// <summary>The master ids of what came last. The player may not have seen it: see <see cref="Greeting.LastDraw"/>.</summary>
    public List<int> LastDrawn { get; set; } = [];
}
