namespace Yorunami.Server;

/// <summary>
/// Moves the times in the store after the clock was wrong, whichever feature has stored them. In documents, the <see
/// cref="TimeKind"/> of a property says in which directions its time may be moved. In tables, every number that is large enough
/// counts as a time.
/// </summary>
internal sealed class StoredTimes(Database database)
{
    // The name of every column that holds a time until which a player may use something.
    private const string ExpiryColumn = "valid_until";

    // A moment in 1973.
    private const long SmallestTime = 100_000_000_000;

    private static readonly Dictionary<string, TimeKind?> Kinds =
        DocumentProperties.Current.ToDictionary(property => property.Key, property => TimeAttribute.KindOf(property.Value));

    /// <summary>
    /// Moves stored times back, after the clock was set back. This concerns the times that now lie in the future. Only the times
    /// until which a player may use something stay, so that nobody can use anything for a shorter time.
    /// </summary>
    /// <param name="by">By how many milliseconds the clock was set back.</param>
    public void MoveBack(long now, long by) =>
        Move(
            first: now + 1, before: long.MaxValue, by: -by,
            isMovedInTables: column => column != ExpiryColumn,
            isMovedInDocuments: kind => kind is TimeKind.Moment or TimeKind.Renewal);

    /// <summary>
    /// Moves stored times forward, after a clock that was behind has been put right. In tables, no <see cref="TimeKind"/> says
    /// what a time means. So only the times until which a player may use something are moved there. All others stay, so that
    /// deeds that are overdue now are run at once.
    /// </summary>
    /// <param name="by">How many milliseconds the clock was behind.</param>
    public void MoveForward(long since, long by, long before = long.MaxValue) =>
        Move(
            first: since, before, by,
            isMovedInTables: column => column == ExpiryColumn,
            isMovedInDocuments: kind => kind is TimeKind.Moment or TimeKind.Expiry);

    private void Move(
        long first, long before, long by, Func<string, bool> isMovedInTables, Func<TimeKind?, bool> isMovedInDocuments)
    {
        first = Math.Max(first, SmallestTime);
        foreach (var (table, column) in Columns().Where(each => isMovedInTables(each.Column)))
        {
            database.Execute(
                $"""UPDATE "{table}" SET "{column}" = "{column}" + $3 WHERE "{column}" >= $1 AND "{column}" < $2""",
                first, before, by);
        }

        foreach (var (id, state) in database.Rows<(int, string)>("SELECT id, state FROM players"))
        {
            var document = JsonNode.Parse(state)!;
            var times = DocumentProperties.ValuesOf(document).Where(IsMoved).Select(each => each.Value).ToList();
            if (times is []) continue;

            times.ForEach(time => time.ReplaceWith((long)time + by));
            database.Execute("UPDATE players SET state = $2 WHERE id = $1", id, document.ToJsonString(PlayerDocument.Format));
        }

        bool IsMoved((string Property, JsonValue Value) stored)
        {
            if (!isMovedInDocuments(Kinds.GetValueOrDefault(stored.Property))) return false;

            var time = (long)stored.Value;
            return time >= first && time < before;
        }
    }

    private List<(string Table, string Column)> Columns() => database.Rows<(string, string)>(
        """
        SELECT tables.name, columns.name FROM sqlite_schema AS tables JOIN pragma_table_info(tables.name) AS columns
        WHERE tables.type = 'table' AND tables.name NOT LIKE 'sqlite_%' AND columns.type = 'INTEGER'
        """);
}
