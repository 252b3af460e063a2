namespace Yorunami.Engine;

/// <summary>
/// Gives scenarios, characters, pictures and sounds by their names, and loads their files on first use. Each scenario has a
/// table, and so has each character, place or thing for its pictures: "chirin/troubled" is in the table "Pictures/chirin".
/// </summary>
public sealed class NovelLibrary(NovelHost host)
{
    private readonly Dictionary<string, NovelFile> files = [];

    private Dictionary<string, NovelCharacter> Characters =>
        field ??= Table("Characters")?.Rows.ToDictionary(row => row["Label"], NovelCharacter.Of) ?? [];

    /// <summary>For an unknown label it logs an error and returns null.</summary>
    public List<NovelCommand>? Scenario(string label)
    {
        if (Table("Scenario/" + label) is not { } table) return null;

        var commands = table.Rows.Select(row => host.CommandOf(row) ?? NovelCommand.Of(row));
        return commands.OfType<NovelCommand>().ToList();
    }

    /// <summary>For a label without a row in the table, the label is also the character's name.</summary>
    public NovelCharacter Character(string label) => Characters.GetValueOrDefault(label) ?? new NovelCharacter(label, label);

    /// <summary>
    /// The parts of a picture: the layers of a place, a character's face with its variants, or just one part.
    /// </summary>
    public List<(NovelPicture Part, Sprite Sprite)> Picture(string name)
    {
        if (name == "") return [];

        name = host.PictureFor(name);
        if (Table("Pictures/" + name.Split('/')[0]) is not { } table) return [];

        var parts = table.Rows.Where(row => row["Name"] == name).Select(NovelPicture.Of).ToList();
        if (parts.Count == 0) EngineLog.Error($"{table.Name}: there is no picture '{name}'");

        var picture = new List<(NovelPicture, Sprite)>();
        foreach (var part in parts)
        {
            var texture = Open($"Texture/{part.File}.png", NovelFileType.Texture).texture;
            if (texture == null) continue;

            var whole = new Rect(0, 0, texture.Width, texture.Height);
            picture.Add((part, new Sprite(texture, whole, part.Frame.Size)));
        }

        return picture;
    }

    public NovelFile Sound(string name) => Open($"Sound/{name}.ogg", NovelFileType.Sound);

    public NovelFile? Voice(string name) => name != "" && host.HasVoice(name) ? Sound("Voice/" + name) : null;

    public void UnloadAll()
    {
        foreach (var file in files.Values) file.Unload();
        files.Clear();
    }

    // In spite of its name, "csv" also holds a table that is separated by tabs.
    private StringGrid? Table(string name) => Open(name + ".tsv", NovelFileType.Table).csv;

    private NovelFile Open(string path, NovelFileType type)
    {
        if (files.GetValueOrDefault(path) is { IsStale: false } known) return known;

        var file = host.FileOf(path, type);
        files[path] = file;

        // LoadResource asks for the path, although the file knows it already.
        file.LoadResource(file.loadingPath);
        file.texture?.StartDecoding();
        return file;
    }
}
