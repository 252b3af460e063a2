/*
 * Holds the guild tables and the steps that change who belongs to which guild. Create inserts the
 * guild's row and then calls Join, so a founder becomes a member by the same path as anybody else.
 * Leave adds its own checks and a wait, and hands over to Remove. Once rows are written, Tell
 * passes the change to the features that watch guilds. A Guild is a snapshot with a counted
 * MemberCount, so it has to be read again to show a later change.
 */
namespace Yorunami.Server;

/// <summary>Keeps the guilds and their members. Nothing but the table "members" says who belongs to which guild.</summary>
internal sealed class Guilds(
    Database database, Economy economy, Merits merits, WordFilter filter, GuildNewsBox news,
    Features features, GameClock clock) : Feature
{
    public const string AlreadyInGuild = ApiInfoCode.CODE_404, NotInGuild = ApiInfoCode.CODE_408;

    private const string NameTaken = ApiInfoCode.CODE_401, GuildFull = ApiInfoCode.CODE_405;
    private const string LeftTooRecently = ApiInfoCode.CODE_409, GuildDisbanding = ApiInfoCode.CODE_410;
    private const string MasterCannotLeave = ApiInfoCode.CODE_412;

    /// <summary>
    /// Each guild stores its places when it is founded, so another number here changes only guilds
    /// founded afterwards.
    /// </summary>
    private const int PlacesOfPersonsGuild = 30;

    private static readonly TimeSpan WaitAfterLeaving = TimeSpan.FromMinutes(10);

    /// <summary>
    /// Inserts give their values by position, so they depend on this order of columns. The primary
    /// keys allow a player one row in members and one in guild_applications. Names are compared
    /// without regard to ASCII case, so "Moon" and "moon" can't both exist.
    /// </summary>
    public override IEnumerable<Migration> Migrations =>
    [
        new("guilds-1", """
            CREATE TABLE guilds (
                id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE COLLATE NOCASE, icon TEXT NOT NULL,
                style INTEGER NOT NULL, is_open INTEGER NOT NULL, description TEXT NOT NULL, message TEXT NOT NULL,
                master INTEGER NOT NULL, founder INTEGER NOT NULL, places INTEGER NOT NULL, created INTEGER NOT NULL,
                disband_time INTEGER NOT NULL);
            CREATE TABLE members (player INTEGER PRIMARY KEY, guild INTEGER NOT NULL, joined INTEGER NOT NULL);
            CREATE INDEX members_by_guild ON members (guild, joined);
            CREATE TABLE guild_applications (player INTEGER PRIMARY KEY, guild INTEGER NOT NULL, lapses INTEGER NOT NULL);
            CREATE INDEX guild_applications_by_guild ON guild_applications (guild, lapses);
            """),
    ];

    public Guild? Find(int guildId) => database.First<Guild>($"{Guild.Select} WHERE id = $1", guildId);

    public Guild? FindByName(string name) => database.First<Guild>($"{Guild.Select} WHERE name = $1", name);

    /// <summary>The oldest guild that a player has founded and that still stands, or null.</summary>
    public Guild? FoundedBy(int playerId) => database.First<Guild>($"{Guild.Select} WHERE founder = $1 ORDER BY id", playerId);

    public Guild Get(int guildId) => Find(guildId) ?? throw new Refusal(ApiInfoCode.NoSuchGuild);

    /// <summary>The id of a player's guild, or 0.</summary>
    public int GuildIdOf(int playerId) => database.First<int>("SELECT guild FROM members WHERE player = $1", playerId);

    /// <summary>
    /// Ids count up from 1, so the 0 of a player without a guild finds no row and gives null.
    /// </summary>
    public Guild? GuildOf(int playerId) => Find(GuildIdOf(playerId));

    /// <summary>
    /// The join leaves out a member without a row in cards, whereas MemberIdsOf reads members
    /// alone.
    /// </summary>
    public List<Card> MembersOf(int guildId) => database.Rows<Card>(
        "SELECT cards.* FROM members JOIN cards ON cards.id = player WHERE guild = $1 ORDER BY joined, player", guildId);

    /// <summary>
    /// The list is complete before it is returned, so a caller can remove members while going
    /// through it.
    /// </summary>
    public List<int> MemberIdsOf(int guildId) =>
        database.Rows<int>("SELECT player FROM members WHERE guild = $1 ORDER BY joined, player", guildId);

    public Guild Create(Player founder, string name, GuildCharter charter, int places = PlacesOfPersonsGuild)
    {
        Unlocks.Require(founder, Unlock.FoundingGuild);
        RequireFree(founder);
        Refusal.Unless(GuildLimits.Name.Allows(name), ApiInfoCode.BadRequest);
        filter.RequireUsable(name);
        charter.RequireUsable(filter);
        // Without this check, a taken name would break the UNIQUE constraint instead of giving the
        // client its own code.
        Refusal.Unless(FindByName(name) is null, NameTaken);
        // Paying comes after the checks above, so a bad name or charter is refused before any gold
        // is taken.
        economy.Pay(founder, Gift.Gold(SystemParameters.GuildFoundingCost));

        // The founder ($7) is also the guild's first master.
        var id = database.First<int>(
            "INSERT INTO guilds VALUES (NULL, $1, $2, $3, $4, $5, $6, $7, $7, $8, $9, 0) RETURNING id",
            name, charter.Icon, charter.Style, charter.IsOpen, charter.Description, charter.Message,
            founder.Id, places, clock.Now);
        // Join reads the new row and counts the founder, so the guild returned here has a
        // MemberCount of 1.
        var guild = Join(founder, id);
        Tell(watcher => watcher.OnFounded(guild));
        return guild;
    }

    /// <summary>Makes a player a member of a guild, whether the guild asks for approval or not.</summary>
    public Guild Join(Player player, int guildId)
    {
        RequireAdmissible(player, Get(guildId));
        database.Execute("INSERT INTO members VALUES ($1, $2, $3)", player.Id, guildId, clock.Now);
        EndApplication(player.Id);

        // Whatever the player hasn't read yet is about earlier guilds and applications.
        news.DeleteAll(player.Id);
        merits.Record(player, Merit.GuildJoined);

        // The guild is read again, because it has one more member now.
        var guild = Get(guildId);
        Tell(watcher => watcher.OnJoined(guild, player.Id));
        return guild;
    }

    /// <summary>Returns whether there was an application.</summary>
    public bool EndApplication(int playerId)
    {
        // The time isn't checked, so a lapsed application that still has its row is deleted and
        // reported too. Without a row the id is 0, Find gives null and no watcher is told.
        var guildId = database.First<int>("DELETE FROM guild_applications WHERE player = $1 RETURNING guild", playerId);
        if (Find(guildId) is { } guild) Tell(watcher => watcher.OnApplicationEnded(guild));

        return guildId != 0;
    }

    public void Leave(Player player, int guildId)
    {
        // GuildIdOf gives 0 for a player without a guild, so a request with the id 0 would
        // otherwise pass as a membership.
        var isMember = guildId != 0 && GuildIdOf(player.Id) == guildId;
        Refusal.Unless(isMember, NotInGuild);
        var guild = Get(guildId);
        // A master has to appoint a successor first, so that the guild's master stays one of its
        // members.
        Refusal.Unless(guild.MasterId != player.Id, MasterCannotLeave);
        player.State<GuildWait>().Until = clock.After(WaitAfterLeaving);
        Remove(guild, player.Id);
    }

    /// <summary>The player can join another guild at once, unlike after <see cref="Leave"/>.</summary>
    public void Remove(Guild guild, int playerId)
    {
        database.Execute("DELETE FROM members WHERE player = $1", playerId);
        news.DeleteAll(playerId);
        // The caller read this guild before the deletion, so its MemberCount still includes the
        // player.
        Tell(watcher => watcher.OnLeft(guild, playerId));
    }

    /// <summary>
    /// The first check that fails decides which code the client gets. With 30 places, a guild of 29
    /// members passes and one of 30 is refused.
    /// </summary>
    public void RequireAdmissible(Player player, Guild guild)
    {
        Unlocks.Require(player, Unlock.JoiningGuild);
        RequireFree(player);
        Refusal.Unless(!guild.IsDisbanding, GuildDisbanding);
        Refusal.Unless(!guild.IsFull, GuildFull);
    }

    /// <summary>
    /// A guild that is being disbanded is refused even to its master, so during its last minutes it
    /// can't be edited, handed over or disbanded again.
    /// </summary>
    public Guild RequireMaster(int masterId, int guildId)
    {
        var guild = Get(guildId);
        Refusal.Unless(guild.MasterId == masterId, ApiInfoCode.NotMaster);
        Refusal.Unless(!guild.IsDisbanding, GuildDisbanding);
        return guild;
    }

    /// <summary>
    /// Watchers run one after another inside the caller's change, and an exception from one of them
    /// keeps the later ones from being called.
    /// </summary>
    public void Tell(Action<IGuildWatcher> happening)
    {
        foreach (var watcher in features.With<IGuildWatcher>()) happening(watcher);
    }

    private void RequireFree(Player player)
    {
        Refusal.Unless(GuildIdOf(player.Id) == 0, AlreadyInGuild);
        // A player with no stored wait counts as 0 and passes. One who left at 12:00 is refused
        // until 12:10, and passes from that very moment.
        Refusal.Unless(clock.Now >= (player.Find<GuildWait>()?.Until ?? 0), LeftTooRecently);
    }
}
