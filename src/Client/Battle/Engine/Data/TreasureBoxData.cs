using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <param name="mId">The master id of the unit, disc or item inside.</param>
/// <param name="dbId">The owned unit or disc that it has become; 0 until the battle's result.</param>
public sealed record TreasureBoxData(int mTreasureBoxRarity, int mResourceTypeId, int mId, int amount, int dbId)
{
    public static TreasureBoxData Decode(JsonObject box) =>
        new(box.Int("mTreasureBoxRarity"), box.Int("mResourceTypeId"), box.Int("mId", 0), box.Int("amount"), box.Int("dbId", 0));

    /// <summary>Of four things, one for each rarity; an unknown rarity counts as the highest.</summary>
    public T OfItsRarity<T>(IReadOnlyList<T> things) =>
        mTreasureBoxRarity is >= 1 and <= 3 ? things[mTreasureBoxRarity - 1] : things[3];
}
