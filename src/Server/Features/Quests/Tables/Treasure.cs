namespace Yorunami.Server;

/// <summary>A treasure box and what is in it.</summary>
internal sealed record Treasure(int Rarity, Gift Gift)
{
    /// <param name="ownedId">Of the unit or disc that it has become; 0 while it is closed.</param>
    public JsonObject ToJson(int ownedId = 0) => Gift.ToJson().With("mTreasureBoxRarity", Rarity).With("dbId", ownedId);
}
