namespace Yorunami.Pack;

/// <summary>
/// Finds the places, things and sounds that the scenes name, and remembers them, so that they are packed. A name for which
/// there is no file is reported as a fault of the row that has it.
/// </summary>
internal sealed class StoryAssets(ContentTree content, List<SourceRow> lights)
{
    public const string UsualMusic = "story-calm", PageSound = "page";

    // A line with more letters than this is spoken with a long sound, and any other line with a short sound.
    private const int ShortLine = 12;

    // The creatures whose drawings look to the left.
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

    /// <summary>
    /// The name of the place in a row. Its drawings for other hours of the day, whose names are NAME-HOUR, are remembered too.
    /// </summary>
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
        // The column has the name of the place and, after it, perhaps the name of a light.
        if (row.Words("place") is not [_, var lightName, ..]) return "";

        var light = row.FindIn(lights, "id", lightName);
        return $"#{light.Int("red"):X2}{light.Int("green"):X2}{light.Int("blue"):X2}";
    }

    /// <summary>The name of the thing in a row.</summary>
    public string Thing(SourceRow row) => Use(Things, row, "thing", Script.Folder + "/things/{0}.svg");

    /// <summary>The name of the sound in a row.</summary>
    public string Sound(SourceRow row) => Use(Sounds, row, "sound", "Sound/effects/{0}.ogg");

    /// <summary>The name of the piece of music in a row, or an empty text if the music has to stop.</summary>
    public string Music(SourceRow row)
    {
        if (row["music"] == "none") return "";

        // All music is packed anyway, so it isn't remembered.
        return "story-" + Use([], row, "music", "Sound/music/story-{0}.ogg");
    }

    /// <summary>Whether a person is drawn looking to the left.</summary>
    public bool LooksLeft(Person person) => !person.IsHero && leftLookers.Contains(person.Figure);

    /// <summary>
    /// The names of the sounds with which a person can speak a line of this expression and length. There is at least one.
    /// </summary>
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
        if (takes.Count == 0) throw line.Row.Fault($"{person.Name} has no voice '{voice}': Sound/voice --new sings it");
        return takes;
    }

    // Returns the name of a place, thing or sound from a row's column. Also finds the file with the drawing or the sound, and
    // adds the file to the used files.
    // used: The paths of the used files, by name.
    // files: The paths at which the file may lie, with {0} for the name. The first that exists is taken.
    private string Use(Dictionary<string, string> used, SourceRow row, string column, params string[] files)
    {
        var name = row.Words(column)[0];
        var file = files.Select(path => string.Format(path, name)).FirstOrDefault(content.Exists);
        used[name] = file ?? throw row.Fault($"there is no {column} '{name}'");
        return name;
    }
}
