namespace Yorunami.Server;

/// <summary>Keeps the applications to guilds, at most one for each player, and carries out the masters' answers.</summary>
internal sealed class GuildApplications(
    Database database, Guilds guilds, PlayerStore players, GuildNewsBox news, Sessions sessions, GameClock clock)
{
    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(7);

    /// <summary>The id of the guild to which a player has applied, or 0.</summary>
    public int GuildAppliedTo(int playerId) =>
        database.First<int>("SELECT guild FROM guild_applications WHERE player = $1 AND lapses > $2", playerId, clock.Now);

    /// <summary>The oldest application comes first.</summary>
    public List<Card> ApplicantsOf(int guildId) => database.Rows<Card>(
        """
        SELECT cards.* FROM guild_applications JOIN cards ON cards.id = player
        WHERE guild = $1 AND lapses > $2 ORDER BY lapses, player
        """,
        guildId, clock.Now);

    /// <summary>Applies to a guild, or joins it at once if it is open. Returns whether the player has joined.</summary>
    public bool Apply(Player player, int guildId)
    {
        var guild = guilds.Get(guildId);
        if (guild.IsOpen)
        {
            // Join checks by itself whether the player is admissible, and ends an earlier application.
            guilds.Join(player, guildId);
            return true;
        }

        guilds.RequireAdmissible(player, guild);
        guilds.EndApplication(player.Id);
        database.Execute("INSERT INTO guild_applications VALUES ($1, $2, $3)", player.Id, guildId, clock.After(Lifetime));
        guilds.Tell(watcher => watcher.OnApplied(guild, player.Id));
        return false;
    }

    public bool Cancel(int playerId, int guildId)
    {
        if (GuildAppliedTo(playerId) != guildId) return false;

        return guilds.EndApplication(playerId);
    }

    public void Accept(int masterId, int guildId, int applicantId)
    {
        var guild = guilds.RequireMaster(masterId, guildId);
        Refusal.Unless(GuildAppliedTo(applicantId) == guildId, ApiInfoCode.NoApplication);
        guilds.Join(players.Get(applicantId), guildId);

        // An applicant who is connected gets the whole guild at once (see GuildUpdates.OnJoined), and needs no news.
        if (!sessions.IsConnected(applicantId)) news.Add(applicantId, guild, GuildNewsKind.Accepted);
    }

    public void Refuse(int masterId, int guildId, int applicantId)
    {
        var guild = guilds.RequireMaster(masterId, guildId);
        var wasWaiting = Cancel(applicantId, guildId);

        // Only this news tells the applicant of the refusal, so they get it even if they are connected.
        if (wasWaiting) news.Add(applicantId, guild, GuildNewsKind.Refused);
    }
}
