using System.Globalization;
using System.Text.RegularExpressions;

namespace Yorunami.Server;

/// <summary>
/// Every time in the store, whichever feature has put it there. They are known by their size, so that no new one can be
/// forgotten: ids, amounts and points stay far below.
/// </summary>
internal sealed partial class StoredTimes(Database database)
{
    private const long Smallest = 100_000_000_000;

    // Until then a player may use something. Nobody loses it to a clock, whichever of its times was the wrong one.
    private static readonly HashSet<string> Ends =
        [nameof(Player.ExperienceBoostEnd), nameof(Player.GoldBoostEnd), nameof(Mail.Lapses), "valid_until"];

    // The days that were passed over have turned all the same, brought energy back, and left today's stamps to today.
    private static readonly HashSet<string> Turns =
    [
        nameof(Player.LastLogin), nameof(Player.PeriodsTurned), nameof(Energy.LastRecovery), nameof(BonusCards.EarnedAt),
        nameof(BonusCard.LastStamped),
    ];

    /// <summary>Those that lie ahead, by as much as the clock was set back.</summary>
    public void MoveBack(long now, long by) =>
        Move(now + 1, long.MaxValue, -by, column => !Ends.Contains(column), property => !Ends.Contains(property));

    /// <summary>What players have from since a clock was lost, by as much as it was behind when it was found.</summary>
    public void BringAlong(long since, long by, long before = long.MaxValue) =>
        Move(since, before, by, Ends.Contains, property => !Turns.Contains(property));

    private void Move(
        long first, long before, long by, Func<string, bool> isMovedInTables, Func<string, bool> isMovedInDocuments)
    {
        first = Math.Max(first, Smallest);
        foreach (var (table, column) in Columns().Where(each => isMovedInTables(each.Column)))
        {
            database.Execute(
                $"""UPDATE "{table}" SET "{column}" = "{column}" + $3 WHERE "{column}" >= $1 AND "{column}" < $2""", first, before, by);
        }

        foreach (var id in database.Rows<int>("SELECT id FROM players"))
        {
            var state = database.First<string>("SELECT state FROM players WHERE id = $1", id)!;
            var moved = Times().Replace(state, Moved);
            if (moved != state) database.Execute("UPDATE players SET state = $2 WHERE id = $1", id, moved);
        }

        string Moved(Match property)
        {
            var (name, time) = (property.Groups[1].Value, long.Parse(property.Groups[2].ValueSpan, CultureInfo.InvariantCulture));
            return time >= first && time < before && isMovedInDocuments(name) ? $"\"{name}\":{time + by}" : property.Value;
        }
    }

    // A quote within a text is written as its number, so this finds properties only.
    [GeneratedRegex("""
        "(\w+)":(\d{12,13})\b
        """)]
    private static partial Regex Times();

    private List<(string Table, string Column)> Columns() => database.Rows<(string, string)>(
        """
        SELECT tables.name, columns.name FROM sqlite_schema AS tables JOIN pragma_table_info(tables.name) AS columns
        WHERE tables.type = 'table' AND tables.name NOT LIKE 'sqlite_%' AND columns.type = 'INTEGER'
        """);
}
