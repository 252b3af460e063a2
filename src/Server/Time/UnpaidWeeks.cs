namespace Yorunami.Server;

/// <summary>
/// Knows for which weeks of each ranking the rewards still have to be sent. It stores the time up to which all weeks have been
/// rewarded. If a wrong clock has ended a week too early, <see cref="StoredTimes"/> moves this time back. The week is then
/// rewarded again at its true end, and <see cref="PostOffice.SendRest"/> leaves out what players already got.
/// </summary>
internal sealed class UnpaidWeeks(Database database, GameClock clock) : Feature
{
    private const long Week = 7 * 24 * 3_600_000;

    // Older versions rewarded each week at its end, but didn't store that. So all weeks before the present one count as rewarded.
    // The agenda says when the present week ends. It began a week before that.
    public override IEnumerable<Migration> Migrations =>
    [
        new("payments-1", $"""
            CREATE TABLE payments (board TEXT PRIMARY KEY, until INTEGER NOT NULL) WITHOUT ROWID;
            INSERT INTO payments SELECT 'arena', due - {Week} FROM agenda WHERE deed = 'arena-week-end';
            INSERT INTO payments SELECT 'raid-guild', due - {Week} FROM agenda WHERE deed = 'raid-week-end';
            """),
    ];

    /// <summary>
    /// Returns the numbers of all weeks that are over and whose rewards weren't sent yet. These weeks count as rewarded from
    /// now on, so the caller has to send the rewards.
    /// </summary>
    public List<long> Take(string board, Period period)
    {
        var paidUntil = database.First<long>("SELECT until FROM payments WHERE board = $1", board);

        // While a late deed is run, the clock shows the time at which the deed was due. This can be earlier than paidUntil: if
        // the booking of a pay day was lost, the next start books it for the end of the city's first week. Later weeks stay
        // rewarded even then.
        database.Execute("REPLACE INTO payments VALUES ($1, $2)", board, Math.Max(paidUntil, clock.Now));
        return database.Rows<long>(
            "SELECT DISTINCT period FROM scores WHERE board = $1 AND period >= $2 AND period < $3 ORDER BY period",
            board, GameCalendar.NumberOf(period, paidUntil), GameCalendar.NumberOf(period, clock.Now));
    }
}
