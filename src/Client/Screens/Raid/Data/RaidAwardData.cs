using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A reward that the player has got for a raid boss.</summary>
public sealed class RaidAwardData(JsonObject data) : AwardData(data)
{
    public enum MType
    {
        def,
        findRewards,
        attackRewards,
        killRewards,
    }

    public MType mType { get; set; }
}
