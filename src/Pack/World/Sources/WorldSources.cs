namespace Yorunami.Pack;

/// <summary>Reads the files from which the game's tables are derived. Each is read only once.</summary>
public sealed class WorldSources(ContentTree content)
{
    public const string Folder = "World";

    // The files in which several rows can belong to the same thing, which their first column names. In all other files, the first
    // column has the row's own name.
    private static readonly string[] Lists = ["fits", "icons", "quests", "story/scenes", "talk", "unit-lines"];

    private readonly Dictionary<string, List<SourceRow>> files = [];

    public List<SourceRow> this[string name] => Read($"{Folder}/{name}.csv", areNamed: !Lists.Contains(name));

    /// <summary>The rows of a hand-written table, such as "Unit/m_unit_attribute".</summary>
    public List<SourceRow> Table(string name) => Read($"{MasterTables.HandWrittenFolder}/{name}.csv", areNamed: false);

    private List<SourceRow> Read(string file, bool areNamed)
    {
        if (files.TryGetValue(file, out var known)) return known;

        var rows = SourceRow.ReadAll(file, content.ReadText(file), areNamed);
        files[file] = rows;
        return rows;
    }
}
