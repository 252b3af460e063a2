namespace Yorunami.Server;

/// <summary>The rain has stopped: if a person is there to see it, the master disbands the guild.</summary>
[Stored("guild-closing")]
internal sealed class GuildClosing(Guilds guilds, GuildMastery mastery, GuildRemark remark, Sessions sessions) : Deed
{
    public override void Run(Appointment appointment)
    {
        if (sessions.SignedIn.Count > 0)
        {
            mastery.Disband(appointment.Who, guilds.GuildIdOf(appointment.Who));
            remark.Run(appointment with { Subject = appointment.Who, Note = GuildRemark.Closes });
        }
    }
}
