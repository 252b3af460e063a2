namespace Yorunami.Server;

/// <summary>The one who withdraws takes the application back, or leaves if the master was quicker.</summary>
[Stored("guild-second-thoughts")]
internal sealed class GuildSecondThoughts(Guilds guilds, GuildApplications applications, PlayerStore players) : Deed
{
    public override void Run(Appointment appointment)
    {
        if (!applications.Cancel(appointment.Who, (int)appointment.Subject))
            guilds.Leave(players.Get(appointment.Who), (int)appointment.Subject);
    }
}
