namespace Yorunami.Server;

/// <summary>
/// Decides how long the store keeps what belongs to a certain day, week or month: features' rows, and states that <see
/// cref="LastsAttribute">last</see> a period. Such things outlast their period, because the clock that ended it may
/// prove wrong. They are deleted when somebody has played in several later periods. By then, a wrong clock has been put right.
/// </summary>
internal sealed class StoredPeriods(Database database, Features features, Agenda agenda, GameClock clock) : Feature
{
    /// <summary>
    /// How many days are kept, and how many weeks and months. These are the last ones in which somebody has played, whatever
    /// dates a wrong clock has given them.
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

    public override void OnTurn(Player player, Period period) => NotePlayed(period);

    /// <summary>Deletes the rows of long past periods.</summary>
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

    // Notes the present day, week or month as the last one that was played, unless it is that already.
    private void NotePlayed(Period period) => database.Execute(
        """
        REPLACE INTO played (period, number)
        SELECT $1, $2 WHERE $2 IS NOT (SELECT number FROM played WHERE period = $1 ORDER BY id DESC LIMIT 1)
        """,
        (int)period, GameCalendar.NumberOf(period, clock.Now));
}
