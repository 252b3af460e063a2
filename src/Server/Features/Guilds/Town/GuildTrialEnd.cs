namespace Yorunami.Server;

/// <summary>The time of a guest, the subject, is up.</summary>
[Stored("guild-trial-end")]
internal sealed class GuildTrialEnd(Guilds guilds, GuildMastery mastery) : Deed
{
    public override void Run(Appointment appointment) =>
        mastery.Expel(appointment.Who, guilds.GuildIdOf(appointment.Who), (int)appointment.Subject);
}
