namespace Yorunami.Server;

/// <summary>
/// A townsperson who is a guild's master expels a person, because that person's time on trial is over. The deed's subject is
/// the person.
/// </summary>
[Stored("guild-trial-end")]
internal sealed class GuildTrialEnd(Guilds guilds, GuildLeadership leadership) : Deed
{
    public override void Run(Appointment appointment) =>
        leadership.Expel(appointment.Who, guilds.GuildIdOf(appointment.Who), (int)appointment.Subject);
}
