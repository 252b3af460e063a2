namespace Yorunami.Server;

internal sealed class GuildMembershipRequests(Guilds guilds, GuildApplications applications, GuildJson guildJson, Updates updates)
    : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_GET_APPLYING_GUILD, TellOwnOrAppliedGuild);
        routes.Add(ApiPaths.GUILD_APPLY_GUILD, Apply);
        routes.Add(ApiPaths.GUILD_CANCLE_APPLY_GUILD, Cancel);
        routes.Add(ApiPaths.GUILD_EXIT_GUILD, call => guilds.Leave(call.Player, call.Int("societyId")));
    }

    private void TellOwnOrAppliedGuild(Call call)
    {
        if (guilds.GuildOf(call.PlayerId) is { } own)
        {
            guildJson.WriteWithMaster(own, call.Answer);
        }
        else
        {
            var applied = guilds.Find(applications.GuildAppliedTo(call.PlayerId));
            call.Answer["society"] = applied is null ? null : GuildJson.Brief(applied);
        }
    }

    private void Apply(Call call)
    {
        var guildId = call.Int("societyId");
        var hasJoined = applications.Apply(call.Player, guildId);
        if (hasJoined)
        {
            // The answer is for the screen that has sent the request. The update makes the guild the player's own in the client's
            // data.
            guildJson.WriteWithMaster(guilds.Get(guildId), call.Answer);
            updates.Send(call.PlayerId, GuildUpdates.OwnGuild);
        }
        else
        {
            call.Answer["applyingSociety"] = GuildJson.Brief(guilds.Get(guildId));
        }
    }

    // If the guild has taken the player in meanwhile, the answer says so.
    private void Cancel(Call call)
    {
        applications.Cancel(call.PlayerId, call.Int("societyId"));
        if (guilds.GuildOf(call.PlayerId) is { } own)
        {
            call.AnswerWith(Guilds.AlreadyInGuild);
            guildJson.WriteWithMaster(own, call.Answer);
            updates.Send(call.PlayerId, GuildUpdates.OwnGuild);
        }
    }
}
