namespace Yorunami.Server;

/// <summary>
/// Stores the latest private chat lines that each person has written and received. The speaker and the listener of a line each
/// have their own copy of it. Townspeople have none, because they never read a line again.
/// </summary>
internal sealed class PrivateLines(Database database, GameClock clock) : Feature
{
    private const int LinesPerPerson = 50;

    public override IEnumerable<Migration> Migrations =>
    [
        new("chat-1", """
            CREATE TABLE private_lines (
                id INTEGER PRIMARY KEY, player INTEGER NOT NULL, speaker INTEGER NOT NULL, listener INTEGER NOT NULL,
                text TEXT NOT NULL, time INTEGER NOT NULL, is_unasked INTEGER NOT NULL);
            CREATE INDEX private_lines_by_player ON private_lines (player, id);
            """),
        new("chat-2", "ALTER TABLE private_lines ADD COLUMN is_read INTEGER NOT NULL DEFAULT TRUE"),
    ];

    public List<PrivateLine> Of(int personId) => database.Rows<PrivateLine>(
        "SELECT id, speaker, listener, text, time, is_read FROM private_lines WHERE player = $1 ORDER BY id DESC", personId);

    public int UnaskedSince(int personId, long time) =>
        database.First<int>("SELECT count(*) FROM private_lines WHERE player = $1 AND is_unasked AND time >= $2", personId, time);

    /// <summary>Whether one player has written to another, as far as the lines are still kept.</summary>
    public bool HasWritten(int writerId, int readerId) => database.Exists(
        "SELECT 1 FROM private_lines WHERE player IN ($1, $2) AND speaker = $1 AND listener = $2", writerId, readerId);

    /// <summary>Stores a line for its speaker and its listener, and returns the id of the listener's copy or 0.</summary>
    public int Add(ChatLine line)
    {
        Keep(line, line.Speaker.Id, isRead: true);
        return Keep(line, line.Channel.Id, isRead: false);
    }

    /// <summary>Notes that a person has read a line and all lines before it.</summary>
    public void NoteRead(int personId, int lineId) => database.Execute(
        "UPDATE private_lines SET is_read = TRUE WHERE player = $1 AND id <= $2 AND NOT is_read", personId, lineId);

    private int Keep(ChatLine line, int personId, bool isRead)
    {
        if (!Player.IsPerson(personId)) return 0;

        // Deletes the oldest lines, so that there is room for the new one.
        database.Execute(
            """
            DELETE FROM private_lines WHERE player = $1
                AND id <= (SELECT id FROM private_lines WHERE player = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
            """,
            personId, LinesPerPerson - 1);
        return database.First<int>(
            "INSERT INTO private_lines VALUES (NULL, $1, $2, $3, $4, $5, $6, $7) RETURNING id",
            personId, line.Speaker.Id, line.Channel.Id, line.Text, clock.Now, line.IsUnasked, isRead);
    }
}
