namespace Yorunami.Server;

/// <summary>
/// Which weeks' rankings have yet to be paid for. Until when they are is kept as a time, and so goes back with the clock: a week
/// that is lived on owes what is more at its true end.
/// </summary>
internal sealed class UnpaidWeeks(Database database, GameClock clock) : Feature
{
    private const long Week = 7 * 24 * 3_600_000;

    public override IEnumerable<Migration> Migrations =>
    [
        new("payments-1", $"""
            CREATE TABLE payments (board TEXT PRIMARY KEY, until INTEGER NOT NULL) WITHOUT ROWID;
            INSERT INTO payments SELECT 'arena', due - {Week} FROM agenda WHERE deed = 'arena-week-end';
            INSERT INTO payments SELECT 'raid-guild', due - {Week} FROM agenda WHERE deed = 'raid-week-end';
            """),
    ];

    /// <summary>All that are over. From here on they are the caller's to pay.</summary>
    public List<long> Take(string board, Period period)
    {
        var paid = database.First<long>("SELECT until FROM payments WHERE board = $1", board);
        database.Execute("REPLACE INTO payments VALUES ($1, $2)", board, Math.Max(paid, clock.Now));
        return database.Rows<long>(
            "SELECT DISTINCT period FROM scores WHERE board = $1 AND period >= $2 AND period < $3 ORDER BY period",
            board, GameCalendar.NumberOf(period, paid), GameCalendar.NumberOf(period, clock.Now));
    }
}
