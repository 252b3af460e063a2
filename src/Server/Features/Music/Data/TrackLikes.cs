/*
 * Keeps each player's liked tracks in the database, one row for each pair of player and track.
 */
namespace Yorunami.Server;

internal sealed class TrackLikes(Database database) : Feature
{
    public override IEnumerable<Migration> Migrations =>
    [
        new("music-1", """
            CREATE TABLE track_likes (
                id INTEGER PRIMARY KEY, player INTEGER NOT NULL, track TEXT NOT NULL, UNIQUE (player, track))
            """),
    ];

    /// <summary>The ids of the tracks that a player likes, in the order in which they have liked them.</summary>
    public List<string> Of(int playerId) =>
        [.. database.Rows<string>("SELECT track FROM track_likes WHERE player = $1 ORDER BY id", playerId)];

    /// <summary>
    /// A track that nobody likes has no entry, so callers must read a missing id as zero.
    /// </summary>
    public Dictionary<string, int> Counts() =>
        database.Rows<(string, int)>("SELECT track, COUNT(*) FROM track_likes GROUP BY track").ToDictionary();

    /// <summary>
    /// A second like of the same track would break the UNIQUE rule and fail, so MusicRequests.Like
    /// checks Of first.
    /// </summary>
    public void Add(int playerId, string trackId) =>
        database.Execute("INSERT INTO track_likes (player, track) VALUES ($1, $2)", playerId, trackId);

    /// <summary>
    /// Without such a like, this deletes nothing and doesn't fail.
    /// </summary>
    public void Remove(int playerId, string trackId) =>
        database.Execute("DELETE FROM track_likes WHERE player = $1 AND track = $2", playerId, trackId);
}
