namespace Yorunami.Server;

/// <summary>
/// A townsperson takes back their application to a guild. If the guild has accepted them meanwhile, they leave it again.
/// </summary>
[Stored("guild-second-thoughts")]
internal sealed class GuildSecondThoughts(Guilds guilds, GuildApplications applications, PlayerStore players) : Deed
{
    public override void Run(Appointment appointment)
    {
        var guildId = (int)appointment.Subject;
        var wasWaiting = applications.Cancel(appointment.Who, guildId);
        if (!wasWaiting) guilds.Leave(players.Get(appointment.Who), guildId);
    }
}
