namespace Yorunami.Server;

/// <summary>A guild's master sends off a person, who is the subject, because their trial is over.</summary>
[Stored("guild-trial-end")]
internal sealed class GuildTrialEnd(Guilds guilds, GuildMastery mastery) : Deed
{
    public override void Run(Appointment appointment) =>
        mastery.Expel(appointment.Who, guilds.GuildIdOf(appointment.Who), (int)appointment.Subject);
}
