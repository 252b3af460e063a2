namespace Yorunami.Server;

/// <summary>
/// Which scenes have not been played since yesterday, also before the server's last start. The rooms share theirs, so that who
/// changes rooms hears none again.
/// </summary>
internal sealed class Repertoire(Database database, GameClock clock) : Feature
{
    private static readonly TimeSpan Rest = TimeSpan.FromHours(20);

    public override IEnumerable<Migration> Migrations =>
    [
        new("small-talk-1", "CREATE TABLE scenes (guild INTEGER NOT NULL, topic TEXT NOT NULL, played INTEGER NOT NULL)"),
    ];

    private long Rested => clock.After(-Rest);

    public List<string> Fresh(ChatChannel channel, List<string> scenes)
    {
        var played = database.Rows<string>(
            "SELECT topic FROM scenes WHERE guild = $1 AND played > $2", GuildOf(channel), Rested);
        return [.. scenes.Except(played)];
    }

    public void Note(ChatChannel channel, string scene)
    {
        database.Execute("DELETE FROM scenes WHERE played <= $1", Rested);
        database.Execute("INSERT INTO scenes VALUES ($1, $2, $3)", GuildOf(channel), scene, clock.Now);
    }

    private static int GuildOf(ChatChannel channel) => channel.Kind == ChannelKind.Guild ? channel.Id : 0;
}
