namespace Yorunami.Pack;

/// <summary>
/// Finds the places, things and sounds that the scenes name, and remembers them, so that they are packed. A name for which
/// there is no file is reported as a fault of the row that has it.
/// </summary>
internal sealed class StoryAssets(ContentTree content, List<SourceRow> lights)
{
    public const string UsualMusic = "story-calm", PageSound = "page";

    private const int LongestShortLine = 12;

    private readonly HashSet<string> creaturesLookingLeft =
    [
        .. new FigureSources(content).Json(CreatureRecipe.File)["creatures"]!.AsArray()
            .Where(creature => (int?)creature!["looks"] < 0).Select(creature => (string)creature!["id"]!),
    ];

    public Dictionary<string, string> PlaceFiles { get; } = [];
    public Dictionary<string, string> ThingFiles { get; } = [];
    public Dictionary<string, string> SoundFiles { get; } = new() { [PageSound] = $"Sound/effects/{PageSound}.ogg" };

    /// <summary>
    /// The name of the place in a row. Its drawings for other hours of the day, whose names are NAME-HOUR, are remembered too.
    /// </summary>
    public string Place(SourceRow row)
    {
        var name = Remember(PlaceFiles, row, "place", Script.Folder + "/places/{0}.svg", "Art/bg/{0}.svg");
        foreach (var file in content.Files("Art/bg", name + "-*.svg")) PlaceFiles[Path.GetFileNameWithoutExtension(file)] = file;
        return name;
    }

    /// <summary>
    /// The colour of the light in a row's place, as #RRGGBB. It is empty for a place that is seen as it is drawn.
    /// </summary>
    public string Light(SourceRow row)
    {
        // The column has the name of the place and, after it, perhaps the name of a light.
        if (row.Words("place") is not [_, var lightName, ..]) return "";

        var light = row.FindIn(lights, "id", lightName);
        return $"#{light.Int("red"):X2}{light.Int("green"):X2}{light.Int("blue"):X2}";
    }

    public string Thing(SourceRow row) => Remember(ThingFiles, row, "thing", Script.Folder + "/things/{0}.svg");

    public string Sound(SourceRow row) => Remember(SoundFiles, row, "sound", "Sound/effects/{0}.ogg");

    /// <summary>The name of the piece of music in a row, or an empty text if the music has to stop.</summary>
    public string Music(SourceRow row)
    {
        if (row["music"] == "none") return "";

        // SoundStep packs all music, so the file isn't remembered here.
        var name = row.Words("music")[0];
        RequireFile(row, "music", name, "Sound/music/story-{0}.ogg");
        return "story-" + name;
    }

    public bool LooksLeft(Person person) => !person.IsUnit && creaturesLookingLeft.Contains(person.Figure);

    /// <summary>
    /// The names of the sounds with which a person can speak a line of this expression and length. There is at least one.
    /// </summary>
    public List<string> Voices(ScriptLine line, Person person)
    {
        var length = line.Text.Length <= LongestShortLine ? "short" : "long";
        var voice = $"{line.Expression}-{length}".ToLowerInvariant();

        // A voice may have several takes. The files of the further ones end in -2, -3 and so on.
        List<string> takes = [];
        var name = voice;
        while (content.Exists($"Sound/voices/{person.Id}/story/{name}.ogg"))
        {
            takes.Add($"{person.Id}/{name}");
            name = $"{voice}-{takes.Count + 1}";
        }
        if (takes.Count > 0) return takes;

        throw line.Row.Fault($"{person.Name} has no voice '{voice}': src/Content/Sound/voice --new sings it");
    }

    private string Remember(Dictionary<string, string> filesByName, SourceRow row, string column, params string[] possibleFiles)
    {
        var name = row.Words(column)[0];
        filesByName[name] = RequireFile(row, column, name, possibleFiles);
        return name;
    }

    // Returns the first of the possible files that exists. In their paths, {0} stands for the name.
    private string RequireFile(SourceRow row, string column, string name, params string[] possibleFiles) =>
        possibleFiles.Select(path => string.Format(path, name)).FirstOrDefault(content.Exists)
            ?? throw row.Fault($"there is no {column} '{name}'", possibleFiles.SelectMany(NamesWithFileAt));

    private IEnumerable<string> NamesWithFileAt(string path)
    {
        var parts = path.Split("{0}");
        var beforeName = parts[0];
        var afterName = parts[1];
        return content.Files(ResourcePaths.FolderOf(path))
            .Where(file => file.StartsWith(beforeName) && file.EndsWith(afterName))
            .Select(file => file[beforeName.Length..^afterName.Length]);
    }
}
