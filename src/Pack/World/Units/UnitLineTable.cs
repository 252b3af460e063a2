namespace Yorunami.Pack;

/// <summary>
/// Makes the table of what units say at home and when they have grown. The sound of a line is named after its moment.
/// </summary>
internal static class UnitLineTable
{
    public static DerivedTable Derive(WorldSources world, Roster roster)
    {
        var table = new DerivedTable("Unit/m_unit_line");
        foreach (var lines in world["unit-lines"].GroupBy(line => (Unit: line["unit"], Moment: line["moment"])))
        {
            var (unit, moment) = lines.Key;
            foreach (var (index, line) in lines.Index())
            {
                // The sounds of further lines for the same moment end in -2, -3 and so on.
                var voice = index == 0 ? $"{unit}/{moment}" : $"{unit}/{moment}-{index + 1}";
                var id = table.Count + 1;
                var category = roster.FirstForm(line, "unit").CategoryId;
                table.Add(new { id, m_unit_category_id = category, moment, words = line["words"], said_voice = voice });
            }
        }
        return table;
    }
}
