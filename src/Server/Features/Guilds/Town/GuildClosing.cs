namespace Yorunami.Server;

/// <summary>
/// A townsperson disbands their guild, which is soon founded again. This only happens while a person is connected, who can see
/// it.
/// </summary>
[Stored("guild-closing")]
internal sealed class GuildClosing(Guilds guilds, GuildLeadership leadership, GuildRemark remark, Sessions sessions) : Deed
{
    public override void Run(Appointment appointment)
    {
        if (sessions.LoggedIn.Count == 0) return;

        leadership.Disband(appointment.Who, guilds.GuildIdOf(appointment.Who));
        remark.Run(appointment with { Subject = appointment.Who, Note = GuildRemark.Closes });
    }
}
