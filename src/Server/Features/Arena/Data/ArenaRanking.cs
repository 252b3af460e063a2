namespace Yorunami.Server;

/// <summary>
/// The arena's weekly rankings. Each fighter's arena class and team in that week are stored beside the scores. So no player's
/// document has to be loaded for a page.
/// </summary>
internal sealed class ArenaRanking(Database database, Scores scores)
{
    public const string Board = "arena";

    public static IEnumerable<Migration> Migrations { get; } =
    [
        new("arena-1", "CREATE TABLE arena_fighters (id INTEGER PRIMARY KEY, class INTEGER NOT NULL, team TEXT NOT NULL)"),
        new("arena-2", """
            ALTER TABLE arena_fighters RENAME TO former_fighters;
            CREATE TABLE arena_fighters (
                week INTEGER, id INTEGER, class INTEGER NOT NULL, team TEXT NOT NULL, PRIMARY KEY (week, id)) WITHOUT ROWID;
            INSERT INTO arena_fighters
                SELECT period, id, class, team FROM former_fighters JOIN scores ON board = 'arena' AND subject = id;
            DROP TABLE former_fighters;
            """),
    ];

    public static IEnumerable<PeriodRows> Rows { get; } =
        [Scores.DescribeRows(Board, Period.ArenaWeek), new("arena_fighters", "week", Period.ArenaWeek)];

    /// <summary>The ranking shows each fighter's last team.</summary>
    public void Add(long week, Player fighter, int points)
    {
        scores.Add(Board, week, fighter.Id, points);
        database.Execute(
            "REPLACE INTO arena_fighters VALUES ($1, $2, $3, $4)",
            week, fighter.Id, Arena.ClassOf(fighter), ArenaTeam.Compact(fighter));
    }

    public Score? Of(long week, int playerId) => scores.Of(Board, week, playerId);

    public int Count(long week) => scores.Count(Board, week);

    public List<Row> Page(long week, int skip = 0, int take = int.MaxValue) => database.Rows<Row>(
        // The rows are sorted twice: to cut out the page, and after the joins, which may change the order.
        """
        SELECT subject, name, gender, icon_url, class, team, points, reached
        FROM (
            SELECT * FROM scores WHERE board = $1 AND period = $2 ORDER BY points DESC, reached, subject LIMIT $4 OFFSET $3)
        JOIN cards ON cards.id = subject JOIN arena_fighters ON week = $2 AND arena_fighters.id = subject
        ORDER BY points DESC, reached, subject
        """,
        Board, week, skip, take);

    /// <summary>
    /// When a clock that was ahead has been corrected, this takes back what townspeople have won on days that are still to come.
    /// </summary>
    public void TakeBackFromTown() => scores.TakeBack(Board, Period.ArenaWeek, $"subject < {Player.FirstPersonId}");

    public sealed record Row(
        int Id, string Name, int Gender, string IconUrl, int Class, string Team, long Points, long ReachedAt);
}
