namespace Yorunami.Server;

/// <summary>A sleepy master makes the newcomer, the subject, master instead.</summary>
[Stored("guild-handover")]
internal sealed class GuildHandover(Guilds guilds, GuildMastery mastery, GuildRemark remark) : Deed
{
    public override void Run(Appointment appointment)
    {
        mastery.Appoint(appointment.Who, guilds.GuildIdOf(appointment.Who), (int)appointment.Subject);
        remark.Run(appointment with { Note = GuildRemark.HandsOver });
    }
}
