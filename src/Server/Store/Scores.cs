namespace Yorunami.Server;

/// <summary>
/// The rankings. A board, such as "arena", has one for each period's number. Of two with the same points, the one who
/// reached them first stands higher.
/// </summary>
internal sealed class Scores(Database database, GameClock clock)
{
    /// <summary>What a feature tells of its board.</summary>
    public static PeriodRows Rows(string board, Period period) => new("scores", "period", period, $"board = '{board}'");

    public static Migration Table { get; } = new("scores-1", """
        CREATE TABLE scores (
            board TEXT, period INTEGER, subject INTEGER, points INTEGER NOT NULL, reached INTEGER NOT NULL,
            PRIMARY KEY (board, period, subject)) WITHOUT ROWID;
        CREATE INDEX scores_by_place ON scores (board, period, points DESC, reached, subject);
        """);

    public void Add(string board, long period, int subject, long points) => database.Execute(
        """
        INSERT INTO scores VALUES ($1, $2, $3, $4, $5)
        ON CONFLICT DO UPDATE SET points = points + $4, reached = $5 WHERE $4 <> 0
        """,
        board, period, subject, points, clock.Now);

    /// <summary>
    /// What was won after the present time, in days that will be lived again. How much that was isn't known: a week's points have
    /// come evenly.
    /// </summary>
    /// <param name="whose">An SQL condition.</param>
    public void TakeBack(string board, Period period, string whose)
    {
        var (now, week, start) = (clock.Now, GameCalendar.NumberOf(period, clock.Now), GameCalendar.StartOf(period, clock.Now));
        database.Execute($"DELETE FROM scores WHERE board = $1 AND period > $2 AND {whose}", board, week);
        database.Execute(
            $"""
            UPDATE scores SET points = points * ($3 - $4) / (reached - $4)
            WHERE board = $1 AND period = $2 AND reached > $3 AND {whose}
            """,
            board, week, now, start);
    }

    /// <summary>None for one who has not scored.</summary>
    public Score? Of(string board, long period, int subject) => database.First<Score>(
        """
        SELECT 1 + (
            SELECT count(*) FROM scores WHERE board = $1 AND period = $2 AND points >= own.points
            AND (points > own.points OR (reached, subject) < (own.reached, own.subject))), subject, points
        FROM scores AS own WHERE board = $1 AND period = $2 AND subject = $3
        """,
        board, period, subject);

    /// <summary>From the top; all of them unless a part is named.</summary>
    public List<Score> Ranking(string board, long period, int skip = 0, int take = int.MaxValue) =>
    [
        .. database.Rows<(int Subject, long Points)>(
                """
                SELECT subject, points FROM scores WHERE board = $1 AND period = $2
                ORDER BY points DESC, reached, subject LIMIT $4 OFFSET $3
                """,
                board, period, skip, take)
            .Select((row, index) => new Score(skip + index + 1, row.Subject, row.Points)),
    ];
}
