namespace Yorunami.Server;

/// <summary>
/// Every time in the store, whichever feature has put it there. A document's properties say what <see cref="TimeKind"/> they are;
/// those of tables are known by their size.
/// </summary>
internal sealed class StoredTimes(Database database)
{
    // The column of a TimeKind.Right.
    private const string Right = "valid_until";

    private const long Smallest = 100_000_000_000;

    private static readonly Dictionary<string, TimeKind?> Kinds =
        DocumentProperties.Stored.ToDictionary(property => property.Key, property => TimeAttribute.KindOf(property.Value));

    /// <summary>Those that lie ahead, by as much as the clock was set back.</summary>
    public void MoveBack(long now, long by) =>
        Move(now + 1, long.MaxValue, -by, column => column != Right, kind => kind is TimeKind.Moment or TimeKind.Turn);

    /// <summary>What players have from since a clock was lost, by as much as it was behind when it was found.</summary>
    public void BringAlong(long since, long by, long before = long.MaxValue) =>
        Move(since, before, by, column => column == Right, kind => kind is TimeKind.Moment or TimeKind.Right);

    private void Move(
        long first, long before, long by, Func<string, bool> isMovedInTables, Func<TimeKind?, bool> isMovedInDocuments)
    {
        first = Math.Max(first, Smallest);
        foreach (var (table, column) in Columns().Where(each => isMovedInTables(each.Column)))
        {
            database.Execute(
                $"""UPDATE "{table}" SET "{column}" = "{column}" + $3 WHERE "{column}" >= $1 AND "{column}" < $2""", first, before, by);
        }

        foreach (var (id, state) in database.Rows<(int, string)>("SELECT id, state FROM players"))
        {
            var document = JsonNode.Parse(state)!;
            var times = DocumentProperties.ValuesOf(document)
                .Where(each => isMovedInDocuments(Kinds.GetValueOrDefault(each.Property)))
                .Select(each => (each.Value, Time: (long)each.Value))
                .Where(each => each.Time >= first && each.Time < before).ToList();
            times.ForEach(each => each.Value.ReplaceWith(each.Time + by));
            if (times is not [])
                database.Execute("UPDATE players SET state = $2 WHERE id = $1", id, document.ToJsonString(PlayerDocument.Format));
        }
    }

    private List<(string Table, string Column)> Columns() => database.Rows<(string, string)>(
        """
        SELECT tables.name, columns.name FROM sqlite_schema AS tables JOIN pragma_table_info(tables.name) AS columns
        WHERE tables.type = 'table' AND tables.name NOT LIKE 'sqlite_%' AND columns.type = 'INTEGER'
        """);
}
