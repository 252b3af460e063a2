/*
 * Reads the arena's classes, prizes and weekly rewards from the game's tables, each on first use,
 * and keeps the result for later calls. Both tier lists come from Tiers in ascending order of id,
 * on which ArenaTier.BestOf relies, as it takes the first tier that fits.
 */
namespace Yorunami.Server;

internal sealed class ArenaTables(GameTables tables)
{
    public Dictionary<int, ArenaClass> Classes => field ??= tables.Rows(
        "Arena/m_arena_class",
        row => (row.Int("arena_class"), new ArenaClass(row.Int("max_exp"), row.Int("top_unit_exp_reward")))).ToDictionary();

    /// <summary>The prizes of each class, of which a victory draws one.</summary>
    public ILookup<int, (Gift Gift, int Weight)> Prizes => field ??=
        tables.Grouped("Arena/m_arena_reward", "arena_class", row => (Gift.Read(row), row.Int("appearance")));

    public List<ArenaTier> TiersByPoints => field ??= Tiers("Arena/m_arena_accumulation_reward", "need_pt");

    /// <summary>
    /// Here Least is a class, so BestOf must get the fighter's class, not their points.
    /// </summary>
    public List<ArenaTier> TiersByClass => field ??= Tiers("Arena/m_arena_top_reward", "need_class");

    // The best reward has the lowest id.
    private List<ArenaTier> Tiers(string table, string leastColumn) =>
    [
        .. tables.ById(table, row => new ArenaTier(row.Int(leastColumn), row.Int("need_rank"), Gift.Parse(row["rewards"])))
            .OrderBy(tier => tier.Key).Select(tier => tier.Value),
    ];
}
