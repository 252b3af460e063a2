using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A reward for a raid boss, and what earned it.</summary>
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
