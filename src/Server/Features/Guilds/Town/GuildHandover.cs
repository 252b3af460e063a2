namespace Yorunami.Server;

/// <summary>A townsperson makes a newcomer the guild's master in their place. The deed's subject is the newcomer.</summary>
[Stored("guild-handover")]
internal sealed class GuildHandover(Guilds guilds, GuildLeadership leadership, GuildRemark remark) : Deed
{
    public override void Run(Appointment appointment)
    {
        leadership.Appoint(appointment.Who, guilds.GuildIdOf(appointment.Who), (int)appointment.Subject);
        remark.Run(appointment with { Note = GuildRemark.HandsOver });
    }
}
