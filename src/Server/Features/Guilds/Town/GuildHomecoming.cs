namespace Yorunami.Server;

/// <summary>A townsperson who has no guild returns to the one where they belong, or founds it again.</summary>
[Stored("guild-homecoming")]
internal sealed class GuildHomecoming(Town town, TownGuilds townGuilds) : Deed
{
    public override void Run(Appointment appointment)
    {
        if (town.Find(appointment.Who) is { } who) townGuilds.ComeHome(who);
    }
}
