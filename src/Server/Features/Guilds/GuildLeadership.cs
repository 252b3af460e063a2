namespace Yorunami.Server;

/// <summary>Carries out what only a guild's master may do.</summary>
internal sealed class GuildLeadership(
    Database database, Guilds guilds, GuildApplications applications, GuildNewsBox news, WordFilter filter, Agenda agenda,
    Updates updates, GameClock clock) : Feature
{
    private static readonly TimeSpan DisbandingTakes = TimeSpan.FromMinutes(10);

    public override void OnStart() => BookDisbandings();

    public void Edit(int masterId, int guildId, GuildCharter charter)
    {
        guilds.RequireMaster(masterId, guildId);
        charter.RequireUsable(filter);
        database.Execute(
            "UPDATE guilds SET (icon, style, is_open, description, message) = ($2, $3, $4, $5, $6) WHERE id = $1",
            guildId, charter.Icon, charter.Style, charter.IsOpen, charter.Description, charter.Message);
        guilds.MemberIdsOf(guildId).ForEach(id => updates.Send(id, GuildUpdates.OwnGuild));
    }

    public void Expel(int masterId, int guildId, int memberId)
    {
        var guild = RequireMasterAndMember(masterId, guildId, memberId);
        guilds.Remove(guild, memberId);

        // The news comes last, because the end of a membership deletes the player's earlier news.
        news.Add(memberId, guild, GuildNewsKind.Expelled);
    }

    public void Appoint(int masterId, int guildId, int memberId)
    {
        var guild = RequireMasterAndMember(masterId, guildId, memberId);
        database.Execute("UPDATE guilds SET master = $2 WHERE id = $1", guildId, memberId);

        // The former master may have unread news of their own appointment, which is over.
        news.DeleteAll(masterId);
        news.Add(memberId, guild, GuildNewsKind.Appointed);
        guilds.Tell(watcher => watcher.OnAppointed(guild with { MasterId = memberId }));
    }

    /// <summary>Decides that a guild ends in ten minutes. Nothing can take that back.</summary>
    public void Disband(int masterId, int guildId)
    {
        var guild = guilds.RequireMaster(masterId, guildId);
        applications.ApplicantsOf(guildId).ForEach(applicant => applications.Refuse(masterId, guildId, applicant.Id));

        // The end is a whole second. Otherwise a client, which counts in whole seconds, would reach the end before the server.
        var end = clock.After(DisbandingTakes) / 1000 * 1000;
        database.Execute("UPDATE guilds SET disband_time = $2 WHERE id = $1", guildId, end);
        BookDisbandings();

        // The master needs no news of their own decision, and gets the guild with the reply to their request.
        foreach (var memberId in guilds.MemberIdsOf(guildId).Where(id => id != masterId))
        {
            news.Add(memberId, guild, GuildNewsKind.Disbanding);
            updates.Send(memberId, GuildUpdates.OwnGuild);
        }
    }

    // Books the end of each guild that is being disbanded. Each start of the server repeats this, in case a booking was lost.
    private void BookDisbandings()
    {
        foreach (var (guildId, end) in database.Rows<(int, long)>("SELECT id, disband_time FROM guilds WHERE disband_time <> 0"))
            agenda.BookOnce<GuildEnd>(end, subject: guildId);
    }

    private Guild RequireMasterAndMember(int masterId, int guildId, int memberId)
    {
        var guild = guilds.RequireMaster(masterId, guildId);
        Refusal.Unless(memberId != masterId, ApiInfoCode.BadRequest);
        Refusal.Unless(guilds.GuildIdOf(memberId) == guildId, Guilds.NotInGuild);
        return guild;
    }
}
