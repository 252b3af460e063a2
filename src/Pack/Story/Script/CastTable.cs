namespace Yorunami.Pack;

/// <summary>The people of the story log.</summary>
internal static class CastTable
{
    private const string Troupe = "ヨルナミ放送劇団", FirstBroadcast = "はじめての放送";

    public static DerivedTable Derive(WorldSources world, Script script)
    {
        var table = new DerivedTable("Master/m_npc_role");
        foreach (var person in script.People)
        {
            var met = script.MeetingOf(person);
            table.Add(Profile(world, table.Count + 1, person), UnlockOf(met), Introduction(person, met, script));
        }
        return table;
    }

    // The log lists a person from the meeting on. The night stall opens at the end of chapter 4.
    private static object UnlockOf(Scene met) => met switch
    {
        { Chapter: 0 } when met.Label.StartsWith(StoryFiles.StallScenes) => Unlock(4, 10),
        { Chapter: 0 } => Unlock(1, 0, opening: 1),
        { Quest: 0 } => Unlock(met.Chapter, 0, opening: met.Chapter),
        _ => Unlock(met.Chapter, met.Quest),
    };

    private static object Unlock(int chapter, int quest, int opening = 0) =>
        new { m_chapter_id = chapter, index = quest, is_hard = false, prologue_chapter_id = opening };

    private static object Profile(WorldSources world, int id, Person person)
    {
        var greeting = $"{person.Id}-greeting";
        var greets = world.Table("InitLoad/sound").Exists(cue => cue["Name"] == greeting);
        return new
        {
            id, name = person.Name, description = person.About.TrimEnd('。').Replace("。", @"。\n") + "。",
            en_name = person.Row["latin"], seiyuu_name = Troupe,
            image_resource_name = person.RoleAtlas, sound_resource_name = greets ? greeting : $"{person.Id}-skill",
        };
    }

    // A scene inside a battle has no place of its own: it happens at the one that was named last.
    private static object Introduction(Person person, Scene met, Script script) => new
    {
        title = person.Title, mark = person.Mark, met_chapter_id = met.Chapter, met_quest_index = met.Quest,
        met_title = met.Title != "" ? met.Title : FirstBroadcast,
        met_place = script.Scenes.Take(script.Scenes.IndexOf(met) + 1).Last(scene => scene.FirstPlace != "").FirstPlace,
    };
}
