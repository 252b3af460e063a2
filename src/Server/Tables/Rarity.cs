namespace Yorunami.Server;

/// <summary>How rare a unit is, and the figures that depend on it.</summary>
/// <param name="TrainingCost">The gold that training costs for each of the unit's levels and each unit that is fed to it.</param>
/// <param name="MaterialExpPerLevel">The experience that the unit gives for each of its levels when it is fed to another.</param>
internal sealed record Rarity(int Stars, int LevelCap, int SellPrice, int TrainingCost, int MaterialExpPerLevel)
{
    public static Rarity Read(TableReader row) => new(
        row.Int("stars"),
        row.Int("max_level"),
        row.Int("sell_price"),
        row.Int("base_training_cost"),
        row.Int("training_acquired_exp"));
}
