namespace Yorunami.Pack;

/// <summary>Makes the table of the people in the story log.</summary>
internal static class CastTable
{
    private const string Troupe = "ヨルナミ放送劇団", FirstBroadcast = "はじめての放送";

    public static DerivedTable Derive(Script script)
    {
        var table = new DerivedTable("Master/m_npc_role");
        foreach (var person in script.People)
        {
            var meeting = script.MeetingOf(person);
            table.Add(Profile(table.Count + 1, person), UnlockOf(meeting), Introduction(person, meeting, script));
        }
        return table;
    }

    // The columns that say when the story log begins to list a person: after the quest, or the opening of a chapter, in which
    // that person speaks for the first time.
    private static object UnlockOf(Scene meeting) => meeting switch
    {
        // The night stall opens at the end of chapter 4.
        { Chapter: 0 } when meeting.Label.StartsWith(StoryFiles.StallScenes) => AfterQuest(chapter: 4, quest: 10),

        // Whoever is met in the first battle or the tutorial is there from the first chapter on.
        { Chapter: 0 } => AfterOpening(chapter: 1),
        { Quest: 0 } => AfterOpening(meeting.Chapter),
        _ => AfterQuest(meeting.Chapter, meeting.Quest),
    };

    private static object AfterQuest(int chapter, int quest) =>
        new { m_chapter_id = chapter, index = quest, is_hard = false, prologue_chapter_id = 0 };

    private static object AfterOpening(int chapter) =>
        new { m_chapter_id = chapter, index = 0, is_hard = false, prologue_chapter_id = chapter };

    private static object Profile(int id, Person person)
    {
        // An enemy that is no boss has no greeting, and calls out a skill instead.
        var isLesserEnemy = person.Row["kind"] == "enemy" && !EnemyTables.IsBoss(person.Origin!);
        var line = isLesserEnemy ? "skill" : "greeting";

        var description = person.About.TrimEnd('。').Replace("。", @"。\n") + "。";
        return new
        {
            id, name = person.Name, description,
            en_name = person.Row["latin"], seiyuu_name = Troupe,
            image_resource_name = person.RoleAtlas, sound_resource_name = $"{person.Id}-{line}",
        };
    }

    private static object Introduction(Person person, Scene meeting, Script script)
    {
        // A scene inside a battle has no place of its own. It happens in the one that was named last.
        var scenesUntilThen = script.Scenes.Take(script.Scenes.IndexOf(meeting) + 1);

        // Only the scenes of the first battle and the tutorial have no title.
        var metTitle = meeting.Title != "" ? meeting.Title : FirstBroadcast;
        return new
        {
            title = person.Title, mark = person.Mark, met_chapter_id = meeting.Chapter, met_quest_index = meeting.Quest,
            met_title = metTitle,
            met_place = scenesUntilThen.Last(scene => scene.FirstPlace != "").FirstPlace,
        };
    }
}
