namespace Yorunami.Server;

/// <summary>
/// Which scenes have not been played since yesterday, also before the server's last start. The rooms share theirs, so that who
/// changes rooms hears none again.
/// </summary>
internal sealed class Repertoire(Database database, GameClock clock) : Feature
{
    private static readonly TimeSpan Rest = TimeSpan.FromHours(20), ShortRest = TimeSpan.FromHours(3);

    public override IEnumerable<Migration> Migrations =>
    [
        new("small-talk-1", "CREATE TABLE scenes (guild INTEGER NOT NULL, topic TEXT NOT NULL, played INTEGER NOT NULL)"),
    ];

    /// <summary>Once a long evening has heard them all, those of its beginning may come again.</summary>
    public List<string> Fresh(ChatChannel channel, List<string> scenes)
    {
        return Rested(Rest) is { Count: > 0 } fresh ? fresh : Rested(ShortRest);

        List<string> Rested(TimeSpan rest) =>
        [
            .. scenes.Except(database.Rows<string>(
                "SELECT topic FROM scenes WHERE guild = $1 AND played > $2", GuildOf(channel), clock.After(-rest))),
        ];
    }

    public void Note(ChatChannel channel, string scene)
    {
        database.Execute("DELETE FROM scenes WHERE played <= $1", clock.After(-Rest));
        database.Execute("INSERT INTO scenes VALUES ($1, $2, $3)", GuildOf(channel), scene, clock.Now);
    }

    private static int GuildOf(ChatChannel channel) => channel.Kind == ChannelKind.Guild ? channel.Id : 0;
}
