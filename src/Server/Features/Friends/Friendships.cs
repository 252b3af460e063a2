namespace Yorunami.Server;

/// <summary>
/// Stores who is whose friend. A friendship has two rows, one for each side; only the official account follows nobody back.
/// <para>
/// A player can like each friend once a day, and borrow a unit from each friend once in a while. The times of the last like and
/// the last loan stay stored when a friendship ends. So nobody can like a friend twice a day by removing and adding them.
/// </para>
/// </summary>
internal sealed class Friendships(Database database, Updates updates, GameClock clock) : Feature
{
    private const string SelectBonds = """
        SELECT friend, coalesce(last_like, 0), coalesce(last_loan, 0) FROM friends LEFT JOIN favours USING (player, friend)
        WHERE player = $1
        """;

    public override IEnumerable<Migration> Migrations =>
    [
        new("friends-1", """
            CREATE TABLE friends (
                player INTEGER NOT NULL, friend INTEGER NOT NULL, last_like INTEGER NOT NULL, last_loan INTEGER NOT NULL,
                PRIMARY KEY (player, friend)) WITHOUT ROWID
            """),
        new("friends-2", """
            CREATE TABLE favours (
                player INTEGER NOT NULL, friend INTEGER NOT NULL,
                last_like INTEGER NOT NULL DEFAULT 0, last_loan INTEGER NOT NULL DEFAULT 0,
                PRIMARY KEY (player, friend)) WITHOUT ROWID;
            INSERT INTO favours SELECT player, friend, last_like, last_loan FROM friends WHERE last_like + last_loan > 0;
            ALTER TABLE friends DROP COLUMN last_like;
            ALTER TABLE friends DROP COLUMN last_loan;
            """),
    ];

    public bool AreFriends(int playerId, int otherId) => BondOf(playerId, otherId) is not null;

    public List<int> FriendsOf(int playerId) =>
        database.Rows<int>("SELECT friend FROM friends WHERE player = $1 ORDER BY friend", playerId);

    public List<Bond> BondsOf(int playerId) =>
        database.Rows<Bond>($"{SelectBonds} ORDER BY friend", playerId);

    public Bond? BondOf(int playerId, int friendId) => database.First<Bond>($"{SelectBonds} AND friend = $2", playerId, friendId);

    public bool HasRoom(int playerId) => FriendsOf(playerId).Count < SystemParameters.MostFriends;

    /// <summary>Makes two players friends, without an application and whatever the limits are.</summary>
    public void Befriend(int playerId, int otherId)
    {
        Follow(playerId, otherId);
        Follow(otherId, playerId);
    }

    /// <summary>Puts another player in a player's list of friends, but not the other way round.</summary>
    public void Follow(int playerId, int otherId) =>
        Change("INSERT OR IGNORE INTO friends VALUES ($1, $2)", playerId, otherId);

    public void Remove(int playerId, int friendId)
    {
        const string Unfollow = "DELETE FROM friends WHERE player = $1 AND friend = $2";
        Refusal.Unless(AreFriends(playerId, friendId), ApiInfoCode.NoFriend);
        Change(Unfollow, playerId, friendId);
        Change(Unfollow, friendId, playerId);
    }

    public void NoteLike(int playerId, int friendId) => Change(
        "INSERT INTO favours (player, friend, last_like) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET last_like = $3",
        playerId, friendId, time: clock.Now);

    public void NoteLoan(int playerId, int friendId) => Change(
        "INSERT INTO favours (player, friend, last_loan) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET last_loan = $3",
        playerId, friendId, time: clock.Now);

    /// <summary>Lets a player borrow a friend's unit again at once.</summary>
    public void NoteReturn(int playerId, int friendId) =>
        Change("UPDATE favours SET last_loan = 0 WHERE player = $1 AND friend = $2", playerId, friendId);

    // Runs a statement with the player as $1, the friend as $2 and, if it needs one, a time as $3. Then sends the player their
    // list of friends.
    private void Change(string sql, int playerId, int friendId, long time = 0)
    {
        database.Execute(sql, playerId, friendId, time);
        updates.Send(playerId, FriendSections.Friends);
    }
}
