namespace Yorunami.Server;

/// <summary>
/// A townsperson who is a guild's master expels a person, who is the subject, because their time on trial is over.
/// </summary>
[Stored("guild-trial-end")]
internal sealed class GuildTrialEnd(Guilds guilds, GuildMastery mastery) : Deed
{
    public override void Run(Appointment appointment) =>
        mastery.Expel(appointment.Who, guilds.GuildIdOf(appointment.Who), (int)appointment.Subject);
}
