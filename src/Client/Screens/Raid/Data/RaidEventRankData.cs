namespace Yorunami.Client;

/// <summary>The entry of a guild in the raid ranking.</summary>
public sealed class RaidEventRankData
{
    public int id { get; set; }
    public int pt { get; set; }
    public string name { get; set; } = "";
    public string icon { get; set; } = "";
    public int rank { get; set; }
}
