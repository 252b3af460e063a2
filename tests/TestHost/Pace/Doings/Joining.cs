using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Joins the town's first guild as soon as that is open, and stays.</summary>
internal sealed class Joining(Seat seat)
{
    public void JoinAGuild()
    {
        if (!Unlocks.IsOpen(seat.Me, Unlock.JoiningGuild) || Feats.Total(seat.Me, Feat.GuildJoined) > 0) return;
        if (seat.Consult((Guilds guilds) => guilds.FoundedBy(seat.Get<TownTables>().Guilds[0].MasterId)) is { } guild)
            seat.Do(ApiPaths.GUILD_APPLY_GUILD, new { societyId = guild.Id }, seat.Habits.Errand);
    }
}
