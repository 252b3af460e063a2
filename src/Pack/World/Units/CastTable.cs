/*
 * Derives one table row from each row of the cast source: names, texts and resource names come
 * from the first form of the unit it names, chapter and quest from the row itself.
 */
namespace Yorunami.Pack;

/// <summary>The people of the story log.</summary>
internal static class CastTable
{
    public static DerivedTable Derive(WorldSources world, Roster roster)
    {
        var table = new DerivedTable("Master/m_npc_role");
        foreach (var role in world["cast"])
        {
            var unit = roster.FirstForm(role, "unit");
            // Ids run from 1 in source order, so a row inserted midway shifts all later ids. In
            // the verbatim string, \n stays a backslash and an n, not a line break.
            table.Add(new
            {
                id = table.Count + 1, name = unit.Name, description = $@"{unit.Source["title"]}\n{unit.Source["personality"]}",
                en_name = unit.Voice.ToUpperInvariant(), seiyuu_name = "本人", image_resource_name = "Icon_Npc_Role_" + unit.Figure,
                sound_resource_name = $"{unit.Voice}-greeting", m_chapter_id = role.Int("chapter"), index = role.Int("quest"),
                is_hard = false, prologue_chapter_id = 0,
            });
        }
        return table;
    }
}
