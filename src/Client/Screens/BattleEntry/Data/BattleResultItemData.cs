using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>One of the player's items, with its amount after a battle that has changed it.</summary>
public sealed record BattleResultItemData(int itemId, int mItemId, int amount)
{
    public static BattleResultItemData Decode(JsonObject data)
    {
        data.RequireKeys("itemId", "mItemId", "amount");
        return new(data.Int("itemId", 0), data.Int("mItemId", 0), data.Int("amount", 0));
    }
}
