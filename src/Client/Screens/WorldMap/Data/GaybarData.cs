using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A gift of the night stall, and the scene that is played before it.</summary>
public sealed class GaybarData(JsonObject data)
{
    public string novraName { get; } = data.Text("novraReceive");
    public string roleName { get; } = data.Text("debutPerson", "");

    /// <summary>The id of the character who gives the gift, in the table of enemies.</summary>
    public int enemyId { get; } = data.Int("debutEnemyId", 0);

    public int mResourceType { get; } = data.Int("resType");
    public int itemId { get; } = data.Int("mId");
    public int count { get; } = data.Int("count");
    public int gaybarId { get; } = data.Int("gaybarId", 0);

    public ItemInfo item => new() { count = count, type = mResourceType, id = itemId };
}
