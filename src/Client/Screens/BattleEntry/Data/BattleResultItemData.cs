using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>An owned item whose amount a battle has changed.</summary>
public sealed record BattleResultItemData(int itemId, int mItemId, int amount)
{
    public static BattleResultItemData Decode(JsonObject data)
    {
        data.Require("itemId", "mItemId", "amount");
        return new(data.Int("itemId", 0), data.Int("mItemId", 0), data.Int("amount", 0));
    }
}
