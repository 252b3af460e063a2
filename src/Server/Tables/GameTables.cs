namespace Yorunami.Server;

/// <summary>
/// Reads tables from the master bundle that clients download. Each feature has a class of its own for its tables, which takes
/// this one and reads a table into small records when it is first needed.
/// </summary>
internal sealed class GameTables(string contentFolder)
{
    private List<PackedTable> Packed => field ??= PackedTable.ReadServed(contentFolder);

    public Dictionary<int, T> ById<T>(string table, Func<TableReader, T> read) =>
        Rows(table, row => (row.Int("id"), read(row))).ToDictionary();

    public ILookup<int, T> Grouped<T>(string table, string column, Func<TableReader, T> read) =>
        Rows(table, row => (Key: row.Int(column), Value: read(row))).ToLookup(row => row.Key, row => row.Value);

    /// <param name="name">The table's folder and name, such as "Unit/m_unit".</param>
    public List<T> Rows<T>(string name, Func<TableReader, T> read)
    {
        var table = Packed.Find(each => each.FileName == $"{ResourcePaths.MasterBundle}/{name}")
            ?? throw new InvalidDataException($"The master bundle has no table {name}.");
        using var row = new TableReader(table.ToText());
        var records = new List<T>();
        while (row.Read()) records.Add(read(row));

        return records;
    }
}
