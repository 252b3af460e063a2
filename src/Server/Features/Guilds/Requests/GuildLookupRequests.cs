namespace Yorunami.Server;

internal sealed class GuildLookupRequests(Database database, Guilds guilds, GuildForms forms, Cards cards, Dice dice) : Feature
{
    private const int MostFound = 30, MostRecommended = 6;

    // What the client sends to search both for guilds that accept everybody and for those that don't.
    private const int AnyPolicy = -1;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_SEARCH_GUILD, Search);
        routes.Add(ApiPaths.GUILD_RECOMMEND_GUILD, Recommend);
        routes.Add(ApiPaths.GUILD_DETAIL, call => forms.WriteWithMaster(Named(call), call.Answer));
        routes.Add(ApiPaths.GUILD_SIMPLE_INFO, call => call.Answer["society"] = forms.Whole(Named(call)));
        routes.AddAboutAnother(ApiPaths.GUILD_GET_MEMBER_INFO, ShowMember);
        routes.Add(
            ApiPaths.GUILD_NAME_ISEXIST,
            call => call.Answer["isExist"] = guilds.FindByName(call.Text("societyName").Trim()) is not null);
    }

    private Guild Named(Call call) => guilds.Get(call.Int("societyId"));

    // A guild whose whole name was typed is found in any case: the player has to choose some style, and may not know the guild's.
    private void Search(Call call)
    {
        var name = call.Text("name").Trim();
        var style = call.Int("mSocietyFlagId", 1, GuildLimits.Styles);
        var policy = call.Int("autoApproveFlag", AnyPolicy, 1);

        // $3 is the policy. It fits a guild if it is AnyPolicy ($4), or the same as the guild's own (is_open).
        Answer(call, database.Rows<Guild>(
            $"""
            {Guild.Select} WHERE name = $1 OR (instr(lower(name), lower($1)) AND style = $2 AND $3 IN ($4, is_open))
            ORDER BY name = $1 DESC, member_count DESC, id LIMIT $5
            """,
            name, style, policy, AnyPolicy, MostFound));
    }

    private void Recommend(Call call)
    {
        var roomy = database.Rows<int>(
            """
            SELECT id FROM guilds
            WHERE disband_time = 0 AND id <> $1 AND places > (SELECT count(*) FROM members WHERE guild = guilds.id)
            """,
            guilds.GuildIdOf(call.PlayerId));
        var shuffled = roomy.OrderBy(_ => dice.Between(0, short.MaxValue));
        Answer(call, shuffled.Take(MostRecommended).Select(guilds.Get));
    }

    private void ShowMember(Call call)
    {
        var card = cards.Get(call.Int("playerId"));
        call.Answer["player"] = forms.Person(card);
        call.Answer["mainUnit"] = GuildForms.MainUnit(card);
    }

    private static void Answer(Call call, IEnumerable<Guild> found) =>
        call.Answer["societyList"] = found.ToJsonArray(GuildForms.Brief);
}
