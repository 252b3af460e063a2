namespace Yorunami.Pack;

/// <summary>The files that the tables are derived from.</summary>
public sealed class WorldSources(ContentTree content)
{
    public const string Folder = "World";

    private readonly Dictionary<string, List<SourceRow>> files = [];

    /// <summary>The rows of "World/name.csv".</summary>
    public List<SourceRow> this[string name] => Read($"{Folder}/{name}.csv");

    /// <summary>The rows of a hand-written table, such as "Unit/m_unit_attribute".</summary>
    public List<SourceRow> Table(string name) => Read($"{MasterTables.HandWrittenFolder}/{name}.csv");

    private List<SourceRow> Read(string file) =>
        files.TryGetValue(file, out var rows) ? rows : files[file] = SourceRow.ReadAll(file, content.ReadText(file));
}
