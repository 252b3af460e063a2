/*
 * Turns master tables into records and lookups, each read when first asked for and then kept as
 * long as this object lives, so later changes to a table go unseen.
 */
namespace Yorunami.Server;

internal sealed class CoreTables(GameTables tables)
{
    public Dictionary<int, UnitForm> Forms => field ??= tables.ById("Unit/m_unit", row => UnitForm.Read(row, Rarities));

    /// <summary>The forms into which no other form evolves or awakens.</summary>
    public List<UnitForm> FirstForms => field ??=
        [.. Forms.Values.ExceptBy(LaterFormIds, form => form.Id)];

    /// <summary>
    /// An id without rows yields an empty sequence here, while indexing the dictionaries with an
    /// unknown id throws.
    /// </summary>
    public ILookup<int, Gift> Rewards => field ??= tables.Grouped("Master/m_reward_detail", "m_reward_id", Gift.Read);

    public Dictionary<int, int> DiscPrices => field ??= tables.ById("Master/m_disc", row => row.Int("sell_price"));

    public Dictionary<int, ItemKind> ItemKinds => field ??= tables.ById("Master/m_item", row => (ItemKind)row.Int("type"));

    public Ladder UnitLevels => field ??= new(tables.Rows("Unit/m_unit_level", row => row.Int("exp")));

    public Ladder PlayerRanks => field ??= new(tables.Rows("Master/m_player_rank", row => row.Int("exp")));

    /// <summary>
    /// Includes the 0 of forms that lead nowhere, which excludes nothing as long as no form has the
    /// id 0.
    /// </summary>
    private IEnumerable<int> LaterFormIds => Forms.Values.SelectMany(form => new[] { form.EvolvedId, form.AwakenedId });

    private List<int> StaminaByRank => field ??= tables.Rows("Master/m_player_rank", row => row.Int("mission_en"));

    private Dictionary<int, Rarity> Rarities => field ??= tables.ById("Unit/m_unit_rarity", Rarity.Read);

    private Dictionary<int, string> UnitNames => field ??= tables.ById("Unit/m_unit_base", row => row["name"]);

    public string NameOf(int formId) => UnitNames[Forms[formId].BaseId];

    /// <summary>
    /// Rank 1 reads the first row, so the table's rows must be in rank order; rank 0 or one beyond
    /// the last row throws.
    /// </summary>
    public int MostStamina(int rank) => StaminaByRank[rank - 1];

    public int LevelCapOf(int formId) => Forms[formId].Rarity.LevelCap;
}
