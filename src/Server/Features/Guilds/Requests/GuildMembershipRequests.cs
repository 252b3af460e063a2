namespace Yorunami.Server;

internal sealed class GuildMembershipRequests(Guilds guilds, GuildApplications applications, GuildForms forms, Updates updates)
    : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_GET_APPLYING_GUILD, TellOwnOrAskedGuild);
        routes.Add(ApiPaths.GUILD_APPLY_GUILD, Apply);
        routes.Add(ApiPaths.GUILD_CANCLE_APPLY_GUILD, Cancel);
        routes.Add(ApiPaths.GUILD_EXIT_GUILD, call => guilds.Leave(call.Player, call.Int("societyId")));
    }

    private void TellOwnOrAskedGuild(Call call)
    {
        if (guilds.GuildOf(call.PlayerId) is { } own)
        {
            forms.WriteWithMaster(own, call.Answer);
        }
        else
        {
            var asked = guilds.Find(applications.GuildAppliedTo(call.PlayerId));
            call.Answer["society"] = asked is null ? null : GuildForms.Brief(asked);
        }
    }

    private void Apply(Call call)
    {
        var guildId = call.Int("societyId");
        var hasJoined = applications.Apply(call.Player, guildId);
        if (hasJoined)
        {
            // The answer is for the screen that has asked. The update makes the guild the player's own in the client's data.
            forms.WriteWithMaster(guilds.Get(guildId), call.Answer);
            updates.Send(call.PlayerId, GuildUpdates.Key);
        }
        else
        {
            call.Answer["applyingSociety"] = GuildForms.Brief(guilds.Get(guildId));
        }
    }

    // If the guild has taken the player in meanwhile, the answer says so: code 404 means "already in a guild".
    private void Cancel(Call call)
    {
        applications.Cancel(call.PlayerId, call.Int("societyId"));
        if (guilds.GuildOf(call.PlayerId) is { } own)
        {
            call.AnswerWith(ApiInfoCode.CODE_404);
            forms.WriteWithMaster(own, call.Answer);
            updates.Send(call.PlayerId, GuildUpdates.Key);
        }
    }
}
