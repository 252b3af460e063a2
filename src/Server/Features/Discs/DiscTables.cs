namespace Yorunami.Server;

internal sealed class DiscTables(GameTables tables, CoreTables core)
{
    public Dictionary<int, BoardDisc> Discs => field ??= tables.ById("Master/m_disc", ReadDisc);

    private Dictionary<int, bool> IsRepeatLimitedByGenre =>
        field ??= tables.ById("Master/m_disc_system", row => row.Int("is_chain_repeat_validate") != 0);

    private Dictionary<int, int> PatternIds => field ??= tables.ById("Unit/m_unit", row => row.Int("m_unit_slot_pattern_id"));

    private Dictionary<int, int[]> Patterns => field ??= tables.ById("Unit/m_unit_slot_pattern", ReadLinks);

    private Dictionary<int, int> CentreIds => field ??= tables.ById("Unit/m_unit_base", ReadCentre);

    /// <summary>
    /// The link numbers of a unit's board: one for each slot of the ring, and then the centre's. Slots with the same number are
    /// linked.
    /// </summary>
    public int[] LinksOf(OwnedUnit unit) => Patterns[PatternIds[unit.MasterId]];

    /// <summary>The disc in the centre of a unit's board, which belongs to the unit itself, or null.</summary>
    public BoardDisc? CentreOf(OwnedUnit unit) => Discs.GetValueOrDefault(CentreIds[core.Forms[unit.MasterId].BaseId]);

    private static int[] ReadLinks(TableReader row) =>
        [.. Enumerable.Range(1, DiscRules.RingSlots).Select(slot => row.Int($"slot_{slot}")), row.Int("centre")];

    private static int ReadCentre(TableReader row) => row.Int("center_slot_reference") switch
    {
        1 => row.Int("m_disc_id_skill_c"),
        2 => row.Int("m_disc_id_skill_a"),
        3 => row.Int("m_disc_id_skill_b"),
        _ => 0,
    };

    private BoardDisc ReadDisc(TableReader row)
    {
        var genre = row.Int("m_disc_system_id");
        return new BoardDisc(row.Int("type"), genre, IsRepeatLimitedByGenre.GetValueOrDefault(genre));
    }
}
