namespace Yorunami.Pack;

/// <summary>Finds what the scenes name, blames the row that names something missing, and remembers what is used.</summary>
internal sealed class StoryAssets(ContentTree content, List<SourceRow> lights)
{
    public const string UsualMusic = "story-calm", PageSound = "page";

    private const int ShortLine = 12;

    private readonly HashSet<string> leftLookers =
    [
        .. new FigureSources(content).Json(CreatureRecipe.File)["creatures"]!.AsArray()
            .Where(creature => (int?)creature!["looks"] < 0).Select(creature => (string)creature!["id"]!),
    ];

    /// <summary>Each with its file.</summary>
    public Dictionary<string, string> Places { get; } = [];

    public Dictionary<string, string> Things { get; } = [];
    public Dictionary<string, string> Sounds { get; } = new() { [PageSound] = $"Sound/effects/{PageSound}.ogg" };

    /// <summary>A drawing NAME-HOUR is the same place by day.</summary>
    public string Place(SourceRow row)
    {
        var name = Use(Places, row, "place", Script.Folder + "/places/{0}.svg", "Art/bg/{0}.svg");
        foreach (var file in content.Files("Art/bg", name + "-*.svg")) Places[Path.GetFileNameWithoutExtension(file)] = file;
        return name;
    }

    /// <summary>The colour that the place is seen in; none for a place as it is drawn.</summary>
    public string Light(SourceRow row) => row.Words("place") is [_, var name, ..] && row.Among(lights, "id", name) is var light
        ? $"#{light.Int("red"):X2}{light.Int("green"):X2}{light.Int("blue"):X2}"
        : "";

    public string Thing(SourceRow row) => Use(Things, row, "thing", Script.Folder + "/things/{0}.svg");

    public string Sound(SourceRow row) => Use(Sounds, row, "sound", "Sound/effects/{0}.ogg");

    public string Music(SourceRow row) =>
        row["music"] == "none" ? "" : "story-" + Use([], row, "music", "Sound/music/story-{0}.ogg");

    public bool LooksLeft(Person person) => !person.IsHero && leftLookers.Contains(person.Figure);

    /// <summary>The takes that suit a line's expression and length.</summary>
    public List<string> Voices(ScriptLine line, Person person)
    {
        var voice = $"{line.Expression}-{(line.Text.Length <= ShortLine ? "short" : "long")}".ToLowerInvariant();
        List<string> takes =
        [
            .. Enumerable.InfiniteSequence(1, 1).Select(take => take == 1 ? voice : $"{voice}-{take}")
                .TakeWhile(take => content.Exists($"Sound/voices/{person.Id}/story/{take}.ogg"))
                .Select(take => $"{person.Id}/{take}"),
        ];
        return takes.Count > 0 ? takes : throw line.Row.Fault($"{person.Name} has no voice '{voice}'");
    }

    private string Use(Dictionary<string, string> used, SourceRow row, string column, params string[] files)
    {
        var name = row.Words(column)[0];
        used[name] = files.Select(file => string.Format(file, name)).FirstOrDefault(content.Exists)
            ?? throw row.Fault($"there is no {column} '{name}'");
        return name;
    }
}
