namespace Yorunami.Server;

/// <summary>
/// Keeps all rankings. Each board, such as "arena", has one ranking for every week. The column "period" has the week's number.
/// Not all boards' weeks begin at the same time, so a board's <see cref="Period"/> says which kind of week it has. If two
/// players or guilds have the same points, the one that reached these points first stands higher.
/// </summary>
internal sealed class Scores(Database database, GameClock clock)
{
    /// <summary>Describes a board's rows, so that <see cref="StoredPeriods"/> can delete the old ones.</summary>
    public static PeriodRows DescribeRows(string board, Period period) => new("scores", "period", period, $"board = '{board}'");

    public static Migration Table { get; } = new("scores-1", """
        CREATE TABLE scores (
            board TEXT, period INTEGER, subject INTEGER, points INTEGER NOT NULL, reached INTEGER NOT NULL,
            PRIMARY KEY (board, period, subject)) WITHOUT ROWID;
        CREATE INDEX scores_by_place ON scores (board, period, points DESC, reached, subject);
        """);

    /// <summary>If 0 points are added, the time at which the entry reached its points stays.</summary>
    public void Add(string board, long week, int subject, long points) => database.Execute(
        """
        INSERT INTO scores VALUES ($1, $2, $3, $4, $5)
        ON CONFLICT DO UPDATE SET points = points + $4, reached = $5 WHERE $4 <> 0
        """,
        board, week, subject, points, clock.Now);

    /// <summary>
    /// Takes back the points that were won after the present time. This is needed when the clock was set back, because the same
    /// days will then come again.
    /// </summary>
    /// <param name="whose">An SQL condition that says whose points are taken back.</param>
    public void TakeBack(string board, Period period, string whose)
    {
        var now = clock.Now;
        var week = GameCalendar.NumberOf(period, now);
        var start = GameCalendar.StartOf(period, now);
        database.Execute($"DELETE FROM scores WHERE board = $1 AND period > $2 AND {whose}", board, week);

        // An entry only tells how many points it has, and when it got the last of them ("reached"). So this assumes that the
        // points came evenly from the start of the week ($4) until then, and leaves the share that came before the present time
        // ($3).
        database.Execute(
            $"""
            UPDATE scores SET points = points * ($3 - $4) / (reached - $4)
            WHERE board = $1 AND period = $2 AND reached > $3 AND {whose}
            """,
            board, week, now, start);
    }

    public Score? Of(string board, long week, int subject) => database.First<Score>(
        // "points >= own.points" changes no result, but lets SQLite search only the part of the index above the entry.
        """
        SELECT 1 + (
            SELECT count(*) FROM scores WHERE board = $1 AND period = $2 AND points >= own.points
            AND (points > own.points OR (reached, subject) < (own.reached, own.subject))), subject, points
        FROM scores AS own WHERE board = $1 AND period = $2 AND subject = $3
        """,
        board, week, subject);

    public int Count(string board, long week) =>
        database.First<int>("SELECT count(*) FROM scores WHERE board = $1 AND period = $2", board, week);

    public List<Score> Ranking(string board, long week, int skip = 0, int take = int.MaxValue) =>
    [
        .. database.Rows<(int Subject, long Points)>(
                """
                SELECT subject, points FROM scores WHERE board = $1 AND period = $2
                ORDER BY points DESC, reached, subject LIMIT $4 OFFSET $3
                """,
                board, week, skip, take)
            .Select((row, index) => new Score(skip + index + 1, row.Subject, row.Points)),
    ];
}
