namespace Yorunami.Server;

/// <summary>
/// Counts everybody's matches of this week. The counts are rows, so that the lobby's lists can show them
/// without loading documents.
/// </summary>
internal sealed class WeekCounts(Database database, Camps camps) : Feature
{
    public override IEnumerable<Migration> Migrations =>
    [
        new("match-counts-1", """
            CREATE TABLE match_counts (
                player INTEGER PRIMARY KEY, week INTEGER NOT NULL,
                wins INTEGER NOT NULL, defeats INTEGER NOT NULL, draws INTEGER NOT NULL)
            """),

        // With the week in its key, the table can hold several weeks of a player.
        new("match-counts-2", """
            ALTER TABLE match_counts RENAME TO former_match_counts;
            CREATE TABLE match_counts (
                week INTEGER, player INTEGER, wins INTEGER NOT NULL, defeats INTEGER NOT NULL, draws INTEGER NOT NULL,
                PRIMARY KEY (week, player)) WITHOUT ROWID;
            INSERT INTO match_counts SELECT week, player, wins, defeats, draws FROM former_match_counts;
            DROP TABLE former_match_counts;
            """),
    ];

    public override IEnumerable<PeriodRows> RowsByPeriod => [new("match_counts", "week", Camps.CampPeriod)];

    public MatchCounts Of(int playerId) => database.First<MatchCounts>(
        "SELECT wins, defeats, draws FROM match_counts WHERE week = $1 AND player = $2", camps.Week, playerId) ?? new();

    public void Add(int playerId, MatchResult result)
    {
        var (wins, defeats, draws) = Of(playerId).With(result);
        database.Execute("REPLACE INTO match_counts VALUES ($1, $2, $3, $4, $5)", camps.Week, playerId, wins, defeats, draws);
    }
}
