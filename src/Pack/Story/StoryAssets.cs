namespace Yorunami.Pack;

/// <summary>
/// Finds the places, things and sounds that the scenes name, and remembers them, so that they are packed. A name for which
/// there is no file is reported as a fault of its row.
/// </summary>
internal sealed class StoryAssets(ContentTree content, List<SourceRow> lights)
{
    public const string UsualMusic = "story-calm", PageSound = "page";

    /// <summary>The length of the longest line for which a short sound is right.</summary>
    private const int ShortLine = 12;

    /// <summary>The creatures whose drawings look to the left.</summary>
    private readonly HashSet<string> leftLookers =
    [
        .. new FigureSources(content).Json(CreatureRecipe.File)["creatures"]!.AsArray()
            .Where(creature => (int?)creature!["looks"] < 0).Select(creature => (string)creature!["id"]!),
    ];

    /// <summary>The files of the places that the scenes have named so far, by name.</summary>
    public Dictionary<string, string> Places { get; } = [];

    /// <summary>The files of the things that the scenes have named so far, by name.</summary>
    public Dictionary<string, string> Things { get; } = [];

    /// <summary>The files of the sounds that the scenes have named so far, by name.</summary>
    public Dictionary<string, string> Sounds { get; } = new() { [PageSound] = $"Sound/effects/{PageSound}.ogg" };

    /// <summary>The name of a row's place. Its drawings for other hours of the day, NAME-HOUR, are packed with it.</summary>
    public string Place(SourceRow row)
    {
        var name = Use(Places, row, "place", Script.Folder + "/places/{0}.svg", "Art/bg/{0}.svg");
        foreach (var file in content.Files("Art/bg", name + "-*.svg")) Places[Path.GetFileNameWithoutExtension(file)] = file;
        return name;
    }

    /// <summary>
    /// The colour of the light in a row's place, as #RRGGBB. It is empty for a place that is seen as it is drawn.
    /// </summary>
    public string Light(SourceRow row)
    {
        if (row.Words("place") is not [_, var name, ..]) return "";

        var light = row.Among(lights, "id", name);
        return $"#{light.Int("red"):X2}{light.Int("green"):X2}{light.Int("blue"):X2}";
    }

    public string Thing(SourceRow row) => Use(Things, row, "thing", Script.Folder + "/things/{0}.svg");

    public string Sound(SourceRow row) => Use(Sounds, row, "sound", "Sound/effects/{0}.ogg");

    public string Music(SourceRow row) =>
        row["music"] == "none" ? "" : "story-" + Use([], row, "music", "Sound/music/story-{0}.ogg");

    public bool LooksLeft(Person person) => !person.IsHero && leftLookers.Contains(person.Figure);

    /// <summary>The sounds of a person's voice that suit the expression and the length of a line.</summary>
    public List<string> Voices(ScriptLine line, Person person)
    {
        var length = line.Text.Length <= ShortLine ? "short" : "long";
        var voice = $"{line.Expression}-{length}".ToLowerInvariant();

        // A voice may have several takes. The files of the further ones end in -2, -3 and so on.
        List<string> takes = [];
        var name = voice;
        while (content.Exists($"Sound/voices/{person.Id}/story/{name}.ogg"))
        {
            takes.Add($"{person.Id}/{name}");
            name = $"{voice}-{takes.Count + 1}";
        }
        return takes.Count > 0 ? takes : throw line.Row.Fault($"{person.Name} has no voice '{voice}'");
    }

    /// <summary>Notes that a row uses something, and returns its name.</summary>
    /// <param name="files">The paths at which its file may lie, with {0} for the name.</param>
    private string Use(Dictionary<string, string> used, SourceRow row, string column, params string[] files)
    {
        var name = row.Words(column)[0];
        var file = files.Select(path => string.Format(path, name)).FirstOrDefault(content.Exists);
        used[name] = file ?? throw row.Fault($"there is no {column} '{name}'");
        return name;
    }
}
