/*
 * Answers from the game's tables whether units share an element or a category, and which items an
 * evolution costs. Each table is read when first needed and then kept.
 */
namespace Yorunami.Server;

internal sealed class GrowthTables(GameTables tables)
{
    private const int MostItems = 5;

    private Dictionary<int, (int Element, int Category)> Bases =>
        field ??= tables.ById("Unit/m_unit_base", row => (row.Int("m_elemental_id"), row.Int("m_unit_category_id")));

    private Dictionary<int, int> EvolutionIds => field ??= tables.ById("Unit/m_unit", row => row.Int("m_unit_evolution_id"));

    private Dictionary<int, List<Gift>> Evolutions => field ??= tables.ById("Unit/m_unit_evolution", ReadItems);

    public bool ShareElement(UnitForm one, UnitForm other) => Bases[one.BaseId].Element == Bases[other.BaseId].Element;

    /// <summary>Whether two forms belong to the same spirit.</summary>
    public bool AreKin(UnitForm one, UnitForm other) => Bases[one.BaseId].Category == Bases[other.BaseId].Category;

    /// <summary>
    /// The form leads to its evolution's id, and that to the items. Without a row for that id, the
    /// list is empty.
    /// </summary>
    public List<Gift> ItemsToEvolve(UnitForm form) => Evolutions.GetValueOrDefault(EvolutionIds[form.Id]) ?? [];

    /// <summary>
    /// An id of 0 marks an empty slot: 7, 0, 9, 0, 0 gives two gifts.
    /// </summary>
    private static List<Gift> ReadItems(TableReader row) =>
    [
        .. Enumerable.Range(1, MostItems)
            .Select(n => Gift.Item(row.Int($"m_item_{n}_id"), row.Int($"m_item_{n}_amount")))
            .Where(item => item.MasterId != 0),
    ];
}
