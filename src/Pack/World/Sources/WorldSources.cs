namespace Yorunami.Pack;

/// <summary>Reads the files from which the game's tables are derived. Each is read only once.</summary>
public sealed class WorldSources(ContentTree content)
{
    public const string Folder = "World";

    // Several rows of these files can belong to the same thing, whose name is in the first column.
    private static readonly string[] FilesWithRepeatedNames = ["fits", "icons", "quests", "story/scenes", "talk", "unit-lines"];

    private readonly Dictionary<string, List<SourceRow>> files = [];

    public List<SourceRow> this[string name] =>
        Read($"{Folder}/{name}.csv", isFirstColumnUnique: !FilesWithRepeatedNames.Contains(name));

    /// <summary>The rows of a hand-written table, such as "Unit/m_unit_attribute".</summary>
    public List<SourceRow> HandWrittenTable(string name) =>
        Read($"{MasterTables.HandWrittenFolder}/{name}.csv", isFirstColumnUnique: false);

    private List<SourceRow> Read(string file, bool isFirstColumnUnique)
    {
        if (files.TryGetValue(file, out var known)) return known;

        var rows = SourceRow.ReadAll(file, content.ReadText(file), isFirstColumnUnique);
        files[file] = rows;
        return rows;
    }
}
