namespace Yorunami.Server;

/// <summary>
/// Remembers which scenes the townspeople have played lately, also before the server's last start. All rooms count as one, so
/// that somebody who changes rooms doesn't hear a scene again.
/// </summary>
internal sealed class Repertoire(Database database, GameClock clock) : Feature
{
    private static readonly TimeSpan LongRest = TimeSpan.FromHours(20), ShortRest = TimeSpan.FromHours(3);

    public override IEnumerable<Migration> Migrations =>
    [
        new("small-talk-1", "CREATE TABLE scenes (guild INTEGER NOT NULL, topic TEXT NOT NULL, played INTEGER NOT NULL)"),
    ];

    public List<string> Fresh(ChatChannel channel, List<string> scenes)
    {
        var fresh = Rested(LongRest);
        return fresh.Count > 0 ? fresh : Rested(ShortRest);

        List<string> Rested(TimeSpan rest) =>
        [
            .. scenes.Except(database.Rows<string>(
                "SELECT topic FROM scenes WHERE guild = $1 AND played > $2", GuildOf(channel), clock.Before(rest))),
        ];
    }

    public void Note(ChatChannel channel, string scene)
    {
        database.Execute("DELETE FROM scenes WHERE played <= $1", clock.Before(LongRest));
        database.Execute("INSERT INTO scenes VALUES ($1, $2, $3)", GuildOf(channel), scene, clock.Now);
    }

    private static int GuildOf(ChatChannel channel) => channel.Kind == ChannelKind.Guild ? channel.Id : 0;
}
