namespace Yorunami.Server;

internal sealed record Treasure(int Rarity, Gift Gift)
{
    /// <param name="ownedId">
    /// The id of the unit or disc that the player has got from the box, or 0 while the box is closed.
    /// </param>
    public JsonObject ToJson(int ownedId = 0) => Gift.ToJson().With("mTreasureBoxRarity", Rarity).With("dbId", ownedId);
}
