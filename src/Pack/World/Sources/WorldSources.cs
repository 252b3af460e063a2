namespace Yorunami.Pack;

/// <summary>The files that the tables are derived from.</summary>
public sealed class WorldSources(ContentTree content)
{
    public const string Folder = "World";

    // Their first column says what a row belongs to. That of the others says what the row is called.
    private static readonly string[] Lists = ["fits", "icons", "quests", "story/scenes", "talk", "unit-lines"];

    private readonly Dictionary<string, List<SourceRow>> files = [];

    /// <summary>The rows of "World/name.csv".</summary>
    public List<SourceRow> this[string name] => Read($"{Folder}/{name}.csv", areNamed: !Lists.Contains(name));

    /// <summary>The rows of a hand-written table, such as "Unit/m_unit_attribute".</summary>
    public List<SourceRow> Table(string name) => Read($"{MasterTables.HandWrittenFolder}/{name}.csv", areNamed: false);

    private List<SourceRow> Read(string file, bool areNamed) => files.TryGetValue(file, out var rows)
        ? rows
        : files[file] = SourceRow.ReadAll(file, content.ReadText(file), areNamed);
}
