namespace Yorunami.Server;

/// <summary>Everybody's matches of this week. They are rows, because the lobby's lists show them and load no document.</summary>
internal sealed class WeekCounts(Database database, Camps camps) : Feature
{
    public override IEnumerable<Migration> Migrations =>
    [
        new("match-counts-1", """
            CREATE TABLE match_counts (
                player INTEGER PRIMARY KEY, week INTEGER NOT NULL,
                wins INTEGER NOT NULL, defeats INTEGER NOT NULL, draws INTEGER NOT NULL)
            """),
    ];

    public MatchCounts Of(int playerId) => database.First<MatchCounts>(
        "SELECT wins, defeats, draws FROM match_counts WHERE player = $1 AND week = $2", playerId, camps.Week) ?? new();

    public void Add(int playerId, Standing standing)
    {
        var (wins, defeats, draws) = Of(playerId).With(standing);
        database.Execute("REPLACE INTO match_counts VALUES ($1, $2, $3, $4, $5)", playerId, camps.Week, wins, defeats, draws);
    }
}
