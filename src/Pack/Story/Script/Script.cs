using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>The story as its writers keep it: the people, and the scenes in the order of their table.</summary>
internal sealed partial class Script
{
    public const string Folder = WorldSources.Folder + "/story";

    private readonly WorldSources world;

    public Script(WorldSources world)
    {
        this.world = world;
        People = [.. world["story/people"].Select(row => Person.Of(row, world))];
        foreach (var line in world["story/scenes"].Select(row => ScriptLine.Of(row, People)))
        {
            var label = LabelOf(line.Row);
            if (Scenes.LastOrDefault()?.Label != label) Scenes.Add(SceneWithoutLines(label, line.Row));
            Scenes[^1].Lines.Add(line);
        }
    }

    public List<Person> People { get; }
    public List<Scene> Scenes { get; } = [];

    public string LabelOrNone(string label) => HasScene(label) ? label : "";

    /// <summary>The scene in which a person speaks for the first time.</summary>
    public Scene MeetingOf(Person person) => Scenes.Find(scene => scene.Lines.Exists(line => line.Speaker == person))
        ?? throw person.Row.Fault($"{person.Name} never speaks");

    public IEnumerable<Expression> ExpressionsOf(Person person) =>
        Scenes.SelectMany(scene => scene.Lines).Where(line => line.Speaker == person).Select(line => line.Expression).Distinct();

    // The label of the scene to which a row belongs. The lines of a quest's "_end" follow straight on from those of its "_win",
    // so both are one scene.
    private static string LabelOf(SourceRow row)
    {
        var label = row["label"];
        return QuestLabel().IsMatch(label) ? label.Replace("_end", "_win") : label;
    }

    private bool HasScene(string label) => Scenes.Exists(scene => scene.Label == label);

    private Scene SceneWithoutLines(string label, SourceRow firstRow)
    {
        if (HasScene(label)) throw firstRow.Fault($"the lines of '{label}' must stand together");

        // "c3" opens chapter 3, and "110104_win" belongs to a quest. The client's code asks for all other scenes by their labels.
        if (label is ['c', >= '0' and <= '9', ..]) return OpeningOf(label, firstRow);
        if (label.StartsWith(StoryFiles.StallScenes)) return new Scene(label, [], Tag: "屋台", Title: "夜鳴き屋台");
        return label.StartsWith("11") ? OfQuest(label, firstRow) : new Scene(label, []);
    }

    private Scene OpeningOf(string label, SourceRow row)
    {
        var chapter = row.FindIn(world["chapters"], "chapter", label[1..]);
        return new Scene(label, [], chapter.Int("chapter"), Quest: 0, $"第{chapter["chapter"]}章", chapter["name"]);
    }

    private Scene OfQuest(string label, SourceRow row)
    {
        var match = QuestLabel().Match(label);
        if (!match.Success) throw row.Fault($"a quest has the scenes _before, _boss, _win and _end, not '{label}'");

        var chapter = int.Parse(match.Groups[1].Value);
        var number = int.Parse(match.Groups[2].Value);
        var quest = row.FindIn(world["quests"].Where(each => each.Int("chapter") == chapter), "quest", $"{number}");
        return new Scene(label, [], chapter, number, $"第{number}話", quest["name"]);
    }

    [GeneratedRegex(@"^11(\d\d)(\d\d)_(before|boss|win|end)$")]
    private static partial Regex QuestLabel();
}
