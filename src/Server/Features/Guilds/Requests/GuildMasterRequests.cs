namespace Yorunami.Server;

internal sealed class GuildMasterRequests(
    Guilds guilds, GuildApplications applications, GuildLeadership leadership, GuildJson guildJson, Cards cards, Updates updates)
    : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_CREATE_GUILD, WithChangedGuild(Create));
        routes.Add(ApiPaths.GUILD_EDIT_GUILD_INFO, WithChangedGuild(Edit));
        routes.Add(ApiPaths.GUILD_DISBAND_GUILD, WithChangedGuild(call => leadership.Disband(call.PlayerId, GuildId(call))));
        routes.Add(ApiPaths.GUILD_SEARCH_APPLYING_MEMBER_GUILD, ListApplicants);

        // In this request, "playerId" is the applicant's id. Add allows only the sender's own id there, and would refuse it.
        routes.AddAboutAnother(ApiPaths.GUILD_MASTER_AGREE, WithChangedGuild(Accept));
        routes.Add(ApiPaths.GUILD_MASTER_REFUSE, Refuse);
        routes.Add(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, WithChangedGuild(Expel));
        routes.Add(ApiPaths.GUILD_APPOINT_OTHER_MASTER, WithChangedGuild(Appoint));
    }

    private static int GuildId(Call call) => call.Int("societyId");

    private static GuildCharter Charter(Call call, bool isOpen, string messageKey) =>
        new(call.Text("icon"), call.Int("flag"), isOpen, call.Text("description").Trim(), call.Text(messageKey).Trim());

    private Action<Call> WithChangedGuild(Action<Call> handler) => call =>
    {
        handler(call);
        updates.Send(call.PlayerId, GuildUpdates.OwnGuild);
    };

    // This request doesn't say whether the guild is open. The master can open it later, by editing it.
    private void Create(Call call) =>
        guilds.Create(call.Player, call.Text("societyName").Trim(), Charter(call, isOpen: false, "message"));

    private void Edit(Call call) =>
        leadership.Edit(call.PlayerId, GuildId(call), Charter(call, call.Flag("autoApprove"), "publicInformation"));

    private void ListApplicants(Call call)
    {
        var guild = guilds.RequireMaster(call.PlayerId, GuildId(call));
        call.Answer["memberList"] = applications.ApplicantsOf(guild.Id).ToJsonArray(guildJson.Person);
    }

    private void Accept(Call call)
    {
        Refusal.Unless(call.Int("masterPlayerId") == call.PlayerId, ApiInfoCode.NotAllowed);
        applications.Accept(call.PlayerId, GuildId(call), call.Int("playerId"));
    }

    // The reply always brings the present applicants, because the master may still see an applicant who has withdrawn.
    private void Refuse(Call call)
    {
        applications.Refuse(call.PlayerId, GuildId(call), call.Int("applicantId"));
        updates.Send(call.PlayerId, GuildUpdates.Applicants);
    }

    // In this request, "applyedId" is the id of the member whom the master expels.
    private void Expel(Call call) => leadership.Expel(call.PlayerId, GuildId(call), call.Int("applyedId"));

    private void Appoint(Call call)
    {
        var successor = call.Int("appointedId");
        leadership.Appoint(call.PlayerId, GuildId(call), successor);
        var card = cards.Get(successor);
        call.Answer["president"] = guildJson.Person(card);
        call.Answer["mainUnit"] = GuildJson.MainUnit(card);
    }
}
