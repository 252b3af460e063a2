namespace Yorunami.Server;

/// <summary>Each person's last private lines, said and heard. Nobody asks for those of townspeople.</summary>
internal sealed class PrivateLines(Database database, GameClock clock) : Feature
{
    public const int Kept = 50;

    public override IEnumerable<Migration> Migrations =>
    [
        new("chat-1", """
            CREATE TABLE private_lines (
                id INTEGER PRIMARY KEY, player INTEGER NOT NULL, speaker INTEGER NOT NULL, listener INTEGER NOT NULL,
                text TEXT NOT NULL, time INTEGER NOT NULL, is_unasked INTEGER NOT NULL);
            CREATE INDEX private_lines_by_player ON private_lines (player, id);
            """),
    ];

    /// <summary>The newest first.</summary>
    public List<PrivateLine> Of(int personId) => database.Rows<PrivateLine>(
        "SELECT speaker, listener, text, time FROM private_lines WHERE player = $1 ORDER BY id DESC", personId);

    public int UnaskedSince(int personId, long time) =>
        database.First<int>("SELECT count(*) FROM private_lines WHERE player = $1 AND is_unasked AND time >= $2", personId, time);

    public void Add(ChatLine line)
    {
        foreach (var personId in new[] { line.Speaker.Id, line.Channel.Id }.Where(Player.IsPerson))
        {
            database.Execute(
                "INSERT INTO private_lines VALUES (NULL, $1, $2, $3, $4, $5, $6)",
                personId, line.Speaker.Id, line.Channel.Id, line.Text, clock.Now, line.IsUnasked);
            database.Execute(
                """
                DELETE FROM private_lines WHERE player = $1
                    AND id <= (SELECT id FROM private_lines WHERE player = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
                """,
                personId, Kept);
        }
    }
}
