namespace Yorunami.Server;

/// <summary>The week's ranking. Each fighter's class and team lie beside the scores, so that a page loads no documents.</summary>
internal sealed class ArenaRanking(Database database, Scores scores)
{
    private const string Board = "arena";

    public static Migration Table { get; } = new(
        "arena-1", "CREATE TABLE arena_fighters (id INTEGER PRIMARY KEY, class INTEGER NOT NULL, team TEXT NOT NULL)");

    public static PeriodRows Rows { get; } = Scores.Rows(Board, Period.ArenaWeek);

    /// <summary>The ranking shows the team that fought last.</summary>
    public void Add(long week, Player fighter, int points)
    {
        scores.Add(Board, week, fighter.Id, points);
        database.Execute(
            "REPLACE INTO arena_fighters VALUES ($1, $2, $3)", fighter.Id, Arena.ClassOf(fighter), ArenaTeam.Compact(fighter));
    }

    public Score? Of(long week, int playerId) => scores.Of(Board, week, playerId);

    public int Count(long week) =>
        database.First<int>("SELECT count(*) FROM scores WHERE board = $1 AND period = $2", Board, week);

    public List<Row> Page(long week, int skip = 0, int take = int.MaxValue) => database.Rows<Row>(
        """
        SELECT subject, name, gender, icon_url, class, team, points, reached
        FROM (
            SELECT * FROM scores WHERE board = $1 AND period = $2 ORDER BY points DESC, reached, subject LIMIT $4 OFFSET $3)
        JOIN cards ON cards.id = subject JOIN arena_fighters ON arena_fighters.id = subject
        ORDER BY points DESC, reached, subject
        """,
        Board, week, skip, take);

    /// <summary>Townspeople live a week anew that a wrong clock had brought before. Persons keep what they got in it.</summary>
    public void BeginTown(long week) => database.Execute(
        "DELETE FROM scores WHERE board = $1 AND period = $2 AND subject < $3", Board, week, Player.FirstPersonId);

    public sealed record Row(int Id, string Name, int Gender, string IconUrl, int Class, string Team, long Points, long Reached);
}
