namespace Yorunami.Server;

/// <param name="TrainingCost">Gold for each of the unit's levels and each material.</param>
/// <param name="FoodExperience">What each of its levels gives when it is fed to another.</param>
internal sealed record Rarity(int Stars, int LevelCap, int SellPrice, int TrainingCost, int FoodExperience)
{
    public static Rarity Read(TableReader row) => new(
        row.Int("stars"),
        row.Int("max_level"),
        row.Int("sell_price"),
        row.Int("base_training_cost"),
        row.Int("training_acquired_exp"));
}
