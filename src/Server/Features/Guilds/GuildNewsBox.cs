namespace Yorunami.Server;

/// <summary>What others have done to a player's membership. It is repeated at every asking until it has been read.</summary>
internal sealed class GuildNewsBox(Database database, Greetings greetings, Updates updates, GameClock clock) : Feature
{
    private const string Unread = "societyNews";

    public override IEnumerable<Migration> Migrations =>
    [
        new("guild-news-1", """
            CREATE TABLE guild_news (
                id INTEGER PRIMARY KEY AUTOINCREMENT, guild INTEGER NOT NULL, kind INTEGER NOT NULL, time INTEGER NOT NULL,
                player INTEGER NOT NULL, is_told INTEGER NOT NULL);
            CREATE INDEX guild_news_by_player ON guild_news (player);
            """),
    ];

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE, Tell);

        // What has happened since the last asking has not been read.
        routes.Add(
            ApiPaths.GUILD_DELETE_DYNAMIC_MESSAGE,
            call => database.Execute("DELETE FROM guild_news WHERE player = $1 AND is_told", call.PlayerId));
    }

    // Only their number: the client asks for the news themselves where it can tell them.
    public override void AddSections(Sections sections) => sections.Add(Unread, player => CountFor(player.Id)).Live();

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (!Unlocks.IsOpen(call.Player, Unlock.JoiningGuild) && Greetings.DueSince(call.Player, Greeting.Guilds) is null)
            greetings.Announce(call.Player, Greeting.Guilds);

        // A game that goes on sees by the login itself that the player has been taken in.
        if (call.Has("isResumed"))
            database.Execute("DELETE FROM guild_news WHERE player = $1 AND kind = $2", call.PlayerId, (int)GuildNewsKind.Accepted);
    }

    public void Leave(int playerId, Guild guild, GuildNewsKind kind)
    {
        if (Player.IsPerson(playerId))
        {
            database.Execute(
                "INSERT INTO guild_news VALUES (NULL, $1, $2, $3, $4, FALSE)", guild.Id, (int)kind, clock.Now, playerId);
            updates.Send(playerId, Unread);
        }
    }

    public void Forget(int playerId) => database.Execute("DELETE FROM guild_news WHERE player = $1", playerId);

    private int CountFor(int playerId) =>
        database.First<int>("SELECT count(*) FROM guild_news WHERE player = $1 AND NOT is_told", playerId);

    private void Tell(Call call)
    {
        database.Execute("UPDATE guild_news SET is_told = TRUE WHERE player = $1 AND NOT is_told", call.PlayerId);
        call.Answer["societyDynamicMsgList"] = database
            .Rows<(int Id, int Guild, int Kind, long Time)>(
                "SELECT id, guild, kind, time FROM guild_news WHERE player = $1 ORDER BY id", call.PlayerId)
            .ToJsonArray(news => new JsonObject
            {
                ["id"] = news.Id,
                ["soietyId"] = news.Guild,
                ["receiveId"] = call.PlayerId,
                ["messageType"] = news.Kind,
                ["receivedTime"] = news.Time,
            });
    }
}
