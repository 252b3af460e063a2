namespace Yorunami.Pack;

/// <summary>Makes the table of what units say at home and when they have grown.</summary>
internal static class UnitLineTable
{
    public static DerivedTable Derive(WorldSources world, Roster roster)
    {
        var table = new DerivedTable("Unit/m_unit_line");
        foreach (var (line, voice) in Voices(world))
        {
            var id = table.Count + 1;
            var category = roster.FirstForm(line, "unit").CategoryId;
            table.Add(new
            {
                id, m_unit_category_id = category, moment = line["moment"], words = line["words"], said_voice = voice,
            });
        }
        return table;
    }

    /// <summary>The lines with the names of their sounds. A sound is named after the unit and the moment.</summary>
    public static IEnumerable<(SourceRow Line, string Voice)> Voices(WorldSources world) =>
        from lines in world["unit-lines"].GroupBy(line => $"{line["unit"]}/{line.Member<UnitMoment>("moment")}")
        from numbered in lines.Index()

        // The sounds of further lines for the same moment end in -2, -3 and so on.
        select (numbered.Item, numbered.Index == 0 ? lines.Key : $"{lines.Key}-{numbered.Index + 1}");
}
