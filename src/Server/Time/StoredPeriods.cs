namespace Yorunami.Server;

/// <summary>
/// Decides how long the store keeps the data of a certain day, week or month: features' rows, and states that <see
/// cref="LastsAttribute">last</see> a period. The data is kept beyond the end of its period, because a wrong clock may have ended
/// the period too early. It is deleted when several later periods have been played. By then, a wrong clock has been corrected.
/// </summary>
internal sealed class StoredPeriods(Database database, Features features, Agenda agenda, GameClock clock) : Feature
{
    /// <summary>
    /// Of each kind of period, the store keeps at least this many: those that were played last. After a wrong clock, these may
    /// not be the ones with the latest dates.
    /// </summary>
    public const int Kept = 4;

    private static readonly Period[] All = Enum.GetValues<Period>();

    public override IEnumerable<Migration> Migrations =>
    [
        new("played-1", """
            CREATE TABLE played (
                id INTEGER PRIMARY KEY, period INTEGER NOT NULL, number INTEGER NOT NULL, UNIQUE (period, number))
            """),
    ];

    public override IEnumerable<PeriodRows> RowsByPeriod =>
        All.Select(period => new PeriodRows("played", "number", period, $"period = {(int)period}"));

    public override void OnStart() => agenda.BookOnce<PastIsForgotten>(GameCalendar.EndOf(Period.EventWeek, clock.Now));

    public override void OnLogin(Call call, bool isFirstOfDay) => Array.ForEach(All, NotePlayed);

    public override void OnNewPeriod(Player player, Period period) => NotePlayed(period);

    public void ForgetPast()
    {
        foreach (var (table, column, period, which) in features.All.SelectMany(feature => feature.RowsByPeriod))
        {
            database.Execute(
                $"""
                DELETE FROM {table} WHERE {which} AND {column} < $1
                AND {column} NOT IN (SELECT number FROM played WHERE period = $2 ORDER BY id DESC LIMIT {Kept})
                """,
                GameCalendar.NumberOf(period, clock.Now), (int)period);
        }
    }

    // Notes that the present day, week or month is the last one that was played, unless the last note says the same.
    private void NotePlayed(Period period) => database.Execute(
        """
        REPLACE INTO played (period, number)
        SELECT $1, $2 WHERE $2 IS NOT (SELECT number FROM played WHERE period = $1 ORDER BY id DESC LIMIT 1)
        """,
        (int)period, GameCalendar.NumberOf(period, clock.Now));
}
