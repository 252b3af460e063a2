namespace Yorunami.Pack;

/// <summary>What units say at home and when they grow: each line with its voice, which is named after the moment.</summary>
internal static class UnitLineTable
{
    public static DerivedTable Derive(WorldSources world, Roster roster)
    {
        var table = new DerivedTable("Unit/m_unit_line");
        foreach (var moment in world["unit-lines"].GroupBy(line => (Unit: line["unit"], Moment: line["moment"])))
        {
            foreach (var (take, line) in moment.Index())
            {
                table.Add(new
                {
                    id = table.Count + 1, m_unit_category_id = roster.FirstForm(line, "unit").Id / 10, moment = moment.Key.Moment,
                    words = line["words"], said_voice = $"{moment.Key.Unit}/{moment.Key.Moment}{(take > 0 ? $"-{take + 1}" : "")}",
                });
            }
        }
        return table;
    }
}
