namespace Yorunami.Server;

/// <summary>Asking a guild for a place, and its master's answer. A player asks one guild at a time.</summary>
internal sealed class GuildApplications(
    Database database, Guilds guilds, PlayerStore players, GuildNewsBox news, Sessions sessions, GameClock clock)
{
    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(7);

    /// <summary>The guild whose answer the player waits for; 0 for none.</summary>
    public int AskedBy(int playerId) =>
        database.First<int>("SELECT guild FROM guild_applications WHERE player = $1 AND lapses > $2", playerId, clock.Now);

    /// <summary>Who has waited longest stands first.</summary>
    public List<Card> ApplicantsOf(int guildId) => database.Rows<Card>(
        """
        SELECT cards.* FROM guild_applications JOIN cards ON cards.id = player
        WHERE guild = $1 AND lapses > $2 ORDER BY lapses, player
        """,
        guildId, clock.Now);

    /// <returns>Whether the player was taken in at once.</returns>
    public bool Apply(Player player, int guildId)
    {
        var guild = guilds.Get(guildId);
        if (guild.IsOpen)
        {
            guilds.Join(player, guildId);
            return true;
        }

        guilds.RequireAdmissible(player, guild);
        guilds.EndApplication(player.Id);
        database.Execute("INSERT INTO guild_applications VALUES ($1, $2, $3)", player.Id, guildId, clock.After(Lifetime));
        guilds.Tell(watcher => watcher.OnApplied(guild, player.Id));
        return false;
    }

    /// <returns>Whether there was such an application.</returns>
    public bool Cancel(int playerId, int guildId) =>
        AskedBy(playerId) == guildId && guilds.EndApplication(playerId);

    public void Accept(int masterId, int guildId, int applicantId)
    {
        var guild = guilds.RuledBy(masterId, guildId);
        Refusal.Unless(AskedBy(applicantId) == guildId, ApiInfoCode.NoApplication);
        guilds.Join(players.Get(applicantId), guildId);

        // One who is here hears of it at once.
        if (!sessions.IsConnected(applicantId)) news.Leave(applicantId, guild, GuildNewsKind.Accepted);
    }

    /// <summary>One that has been taken back meanwhile is as good as refused.</summary>
    public void Refuse(int masterId, int guildId, int applicantId)
    {
        var guild = guilds.RuledBy(masterId, guildId);
        if (Cancel(applicantId, guildId)) news.Leave(applicantId, guild, GuildNewsKind.Refused);
    }
}
