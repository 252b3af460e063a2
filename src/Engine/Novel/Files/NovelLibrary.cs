namespace Yorunami.Engine;

/// <summary>
/// The files of the project, loaded when first asked for: "Scenario/LABEL", "Characters", and "Pictures/OWNER" for all
/// pictures whose names begin so.
/// </summary>
public sealed class NovelLibrary(NovelHost host)
{
    private readonly Dictionary<string, NovelFile> files = [];

    private Dictionary<string, NovelCharacter> Characters =>
        field ??= Table("Characters")?.Rows.ToDictionary(row => row["Label"], NovelCharacter.Of) ?? [];

    /// <summary>None, and a line in the log, for an unknown label.</summary>
    public List<NovelCommand>? Scenario(string label) => Table("Scenario/" + label)?.Rows
        .Select(row => host.CommandOf(row) ?? NovelCommand.Of(row)).OfType<NovelCommand>().ToList();

    /// <summary>Somebody whom the table lacks speaks under the bare label.</summary>
    public NovelCharacter Character(string label) => Characters.GetValueOrDefault(label) ?? new NovelCharacter(label, label);

    /// <summary>What goes by a picture's name: the layers of a place, a face and its variants, or just one part.</summary>
    public List<(NovelPicture Part, Sprite Sprite)> Picture(string name)
    {
        if (name == "") return [];
        name = host.DrawingOf(name);
        var table = Table("Pictures/" + name.Split('/')[0]);
        var parts = table?.Rows.Where(row => row["Name"] == name).Select(NovelPicture.Of).ToList() ?? [];
        if (table is not null && parts.Count == 0) EngineLog.Error($"{table.Name}: there is no picture '{name}'");
        return
        [
            .. from part in parts
               let texture = Open($"Texture/{part.File}.png", NovelFileType.Texture).texture
               where texture != null
               select (part, new Sprite(texture, new Rect(0, 0, texture.Width, texture.Height), part.Frame.Size)),
        ];
    }

    public NovelFile Sound(string name) => Open($"Sound/{name}.ogg", NovelFileType.Sound);

    public NovelFile? Voice(string name) => name != "" && host.HasVoice(name) ? Sound("Voice/" + name) : null;

    public void UnloadAll()
    {
        foreach (var file in files.Values) file.Unload();
        files.Clear();
    }

    private StringGrid? Table(string name) => Open(name + ".tsv", NovelFileType.Table).csv;

    private NovelFile Open(string path, NovelFileType type)
    {
        if (files.GetValueOrDefault(path) is { IsStale: false } known) return known;
        var file = files[path] = host.FileOf(path, type);
        file.LoadResource(file.loadingPath);
        if (Raster.ScaleAhead != null) file.texture?.ReadAhead();
        return file;
    }
}
