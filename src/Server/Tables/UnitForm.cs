namespace Yorunami.Server;

/// <param name="EvolvedId">The form that an evolution leads to, or 0.</param>
/// <param name="AwakenedId">The form that an awakening leads to, or 0.</param>
internal sealed record UnitForm(int Id, int BaseId, Rarity Rarity, int EvolvedId, int AwakenedId, UnitRole Role)
{
    public bool IsOnlyMaterial => Role is UnitRole.Awakening or UnitRole.Experience or UnitRole.Gold;

    public static UnitForm Read(TableReader row, Dictionary<int, Rarity> rarities) => new(
        row.Int("id"),
        row.Int("m_unit_base_id"),
        rarities[row.Int("m_unit_rarity_id")],
        row.OptionalInt("m_unit_id_after_evolution"),
        row.OptionalInt("m_unit_id_after_awake"),
        (UnitRole)row.Int("special_type"));
}
