namespace Yorunami.Server;

/// <summary>
/// Keeps the news of what others have done to a player's membership in a guild. Until the player has read the news, clients get
/// all of it each time they ask for it.
/// </summary>
internal sealed class GuildNewsBox(Database database, Greetings greetings, Updates updates, GameClock clock) : Feature
{
    private const string CountKey = "societyNews";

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
        routes.Add(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE, SendNews);

        // The player has read only the news that the client has got, and not what has happened since.
        routes.Add(
            ApiPaths.GUILD_DELETE_DYNAMIC_MESSAGE,
            call => database.Execute("DELETE FROM guild_news WHERE player = $1 AND is_told", call.PlayerId));
    }

    // The section only says how much news the client hasn't fetched yet. The client fetches the news once it can show it.
    public override void AddSections(Sections sections) => sections.Add(CountKey, player => CountFor(player.Id)).SentAtOnce();

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        // The greeting "You can join a guild now" is announced at the logins before the player has the rank for that. The client
        // shows it as soon as it is true.
        if (!Unlocks.IsOpen(call.Player, Unlock.JoiningGuild) && Greetings.DueSince(call.Player, Greeting.Guilds) is null)
            greetings.Announce(call.Player, Greeting.Guilds);

        // A resumed client sees by the reply that the player has a guild now, and needs no news of that.
        if (call.ResumesGame)
        {
            database.Execute(
                "DELETE FROM guild_news WHERE player = $1 AND kind = $2", call.PlayerId, (int)GuildNewsKind.Accepted);
        }
    }

    public void Add(int playerId, Guild guild, GuildNewsKind kind)
    {
        if (!Player.IsPerson(playerId)) return;

        database.Execute("INSERT INTO guild_news VALUES (NULL, $1, $2, $3, $4, FALSE)", guild.Id, (int)kind, clock.Now, playerId);
        updates.Send(playerId, CountKey);
    }

    public void DeleteAll(int playerId) => database.Execute("DELETE FROM guild_news WHERE player = $1", playerId);

    private int CountFor(int playerId) =>
        database.First<int>("SELECT count(*) FROM guild_news WHERE player = $1 AND NOT is_told", playerId);

    private void SendNews(Call call)
    {
        database.Execute("UPDATE guild_news SET is_told = TRUE WHERE player = $1 AND NOT is_told", call.PlayerId);
        call.Answer["societyDynamicMsgList"] = database
            .Rows<(int Id, int Guild, int Kind, long Time)>(
                "SELECT id, guild, kind, time FROM guild_news WHERE player = $1 ORDER BY id", call.PlayerId)
            .ToJsonArray(news => new JsonObject
            {
                ["id"] = news.Id,
                ["soietyId"] = news.Guild, // The client reads the key in this spelling.
                ["receiveId"] = call.PlayerId,
                ["messageType"] = news.Kind,
                ["receivedTime"] = news.Time,
            });
    }
}
