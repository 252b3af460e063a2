namespace Yorunami.Server;

/// <summary>Who is whose friend. A friendship is two rows, one for each side; the station alone follows nobody back.</summary>
internal sealed class Friendships(Database database) : Feature
{
    public override IEnumerable<Migration> Migrations =>
    [
        new("friends-1", """
            CREATE TABLE friends (
                player INTEGER NOT NULL, friend INTEGER NOT NULL, last_like INTEGER NOT NULL, last_loan INTEGER NOT NULL,
                PRIMARY KEY (player, friend)) WITHOUT ROWID
            """),
    ];

    /// <summary>Whether the other stands in that player's list.</summary>
    public bool AreFriends(int playerId, int otherId) =>
        database.Exists("SELECT 1 FROM friends WHERE player = $1 AND friend = $2", playerId, otherId);

    public List<int> FriendsOf(int playerId) =>
        database.Rows<int>("SELECT friend FROM friends WHERE player = $1 ORDER BY friend", playerId);

    /// <summary>Without an application, and whatever the limits.</summary>
    public void Befriend(int playerId, int otherId)
    {
        Follow(playerId, otherId);
        Follow(otherId, playerId);
    }

    public void Follow(int playerId, int otherId) =>
        database.Execute("INSERT OR IGNORE INTO friends VALUES ($1, $2, 0, 0)", playerId, otherId);
}
