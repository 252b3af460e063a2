namespace Yorunami.Server;

/// <summary>A townsperson without a guild returns to the own, or founds it again.</summary>
[Stored("guild-homecoming")]
internal sealed class GuildHomecoming(Town town, TownGuilds townGuilds) : Deed
{
    public override void Run(Appointment appointment)
    {
        if (town.Find(appointment.Who) is { } who) townGuilds.ComeHome(who);
    }
}
