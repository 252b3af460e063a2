/*
 * Carries out a disbanding once its appointment falls due: the guild loses its members one by one,
 * then its applications and its own row, and the watchers hear of it last.
 */
namespace Yorunami.Server;

/// <summary>Ends a guild that its master has disbanded.</summary>
[Stored("guild-end")]
internal sealed class GuildEnd(Database database, Guilds guilds, GuildNewsBox news) : Deed
{
    public override void Run(Appointment appointment)
    {
        var guild = guilds.Get((int)appointment.Subject);
        foreach (var memberId in guilds.MemberIdsOf(guild.Id))
        {
            guilds.Remove(guild, memberId);
            // Remove deletes the member's news, so this has to follow it.
            if (memberId != guild.MasterId) news.Add(memberId, guild, GuildNewsKind.Disbanded);
        }

        database.Execute("DELETE FROM guild_applications WHERE guild = $1", guild.Id);
        database.Execute("DELETE FROM guilds WHERE id = $1", guild.Id);
        guilds.Tell(watcher => watcher.OnDisbanded(guild));
    }
}
