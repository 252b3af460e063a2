using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A treasure box that a wave drops, and what is in it.</summary>
/// <param name="mId">The id of the unit, disc or item in the box, in its table.</param>
/// <param name="dbId">The id of the unit or disc that the player got from the box; 0 until the battle's result.</param>
public sealed record TreasureBoxData(int mTreasureBoxRarity, int mResourceTypeId, int mId, int amount, int dbId)
{
    public static TreasureBoxData Decode(JsonObject box) =>
        new(box.Int("mTreasureBoxRarity"), box.Int("mResourceTypeId"), box.Int("mId", 0), box.Int("amount"), box.Int("dbId", 0));

    /// <summary>The box's rarity from 1 to 4. An unknown rarity counts as the highest.</summary>
    public int Rank => mTreasureBoxRarity is >= 1 and <= 3 ? mTreasureBoxRarity : 4;

    /// <summary>The entry for this box's rarity in a list of four, from the lowest to the highest.</summary>
    public T OfItsRarity<T>(IReadOnlyList<T> things) => things[Rank - 1];
}
