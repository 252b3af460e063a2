namespace Yorunami.Server;

internal sealed class GuildMasterRequests(
    Guilds guilds, GuildApplications applications, GuildMastery mastery, GuildForms forms, Cards cards, Updates updates) : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_CREATE_GUILD, Changing(Found));
        routes.Add(ApiPaths.GUILD_EDIT_GUILD_INFO, Changing(Edit));
        routes.Add(ApiPaths.GUILD_DISBAND_GUILD, Changing(call => mastery.Disband(call.PlayerId, GuildId(call))));
        routes.Add(ApiPaths.GUILD_SEARCH_APPLYING_MEMBER_GUILD, ListApplicants);

        // In this request, "playerId" is the applicant's id. Add allows only the sender's own id there, and would refuse it.
        routes.AddAboutAnother(ApiPaths.GUILD_MASTER_AGREE, Changing(Accept));
        routes.Add(ApiPaths.GUILD_MASTER_REFUSE, Refuse);
        routes.Add(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, Changing(Expel));
        routes.Add(ApiPaths.GUILD_APPOINT_OTHER_MASTER, Changing(Appoint));
    }

    public override void OnStart() => mastery.BookGuildEnds();

    private static int GuildId(Call call) => call.Int("societyId");

    private static GuildCharter Charter(Call call, bool isOpen, string messageKey) =>
        new(call.Text("icon"), call.Int("flag"), isOpen, call.Text("description").Trim(), call.Text(messageKey).Trim());

    // Makes a handler whose reply also brings the changed guild.
    private Action<Call> Changing(Action<Call> handler) => call =>
    {
        handler(call);
        updates.Send(call.PlayerId, GuildUpdates.Key);
    };

    // This request doesn't say whether the guild is open. The master can open it later, by editing it.
    private void Found(Call call) =>
        guilds.Found(call.Player, call.Text("societyName").Trim(), Charter(call, isOpen: false, "message"));

    private void Edit(Call call) =>
        mastery.Edit(call.PlayerId, GuildId(call), Charter(call, call.Flag("autoApprove"), "publicInformation"));

    private void ListApplicants(Call call)
    {
        var guild = guilds.RequireMaster(call.PlayerId, GuildId(call));
        call.Answer["memberList"] = applications.ApplicantsOf(guild.Id).ToJsonArray(forms.Person);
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

    private void Expel(Call call) => mastery.Expel(call.PlayerId, GuildId(call), call.Int("applyedId"));

    private void Appoint(Call call)
    {
        var successor = call.Int("appointedId");
        mastery.Appoint(call.PlayerId, GuildId(call), successor);
        var card = cards.Get(successor);
        call.Answer["president"] = forms.Person(card);
        call.Answer["mainUnit"] = GuildForms.MainUnit(card);
    }
}
