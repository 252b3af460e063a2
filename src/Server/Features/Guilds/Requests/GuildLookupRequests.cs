/*
 * Answers the requests that look at guilds without changing them: search, recommendations,
 * details, a member's page and the check of a name. Lists go through Answer, which writes each
 * guild briefly, while the requests for one guild read it by its id and are refused if it doesn't
 * exist.
 */
namespace Yorunami.Server;

internal sealed class GuildLookupRequests(Database database, Guilds guilds, GuildJson guildJson, Cards cards, Dice dice) : Feature
{
    private const int MaxFound = 30, MaxRecommended = 6;

    // What the client sends to search both for guilds that accept everybody and for those that don't.
    private const int AnyPolicy = -1;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_SEARCH_GUILD, Search);
        routes.Add(ApiPaths.GUILD_RECOMMEND_GUILD, Recommend);
        routes.Add(ApiPaths.GUILD_DETAIL, call => guildJson.WriteWithMaster(RequestedGuild(call), call.Answer));
        routes.Add(ApiPaths.GUILD_SIMPLE_INFO, call => call.Answer["society"] = guildJson.Whole(RequestedGuild(call)));
        // The "playerId" here is somebody else's, which Add would refuse.
        routes.AddAboutAnother(ApiPaths.GUILD_GET_MEMBER_INFO, ShowMember);
        // The name is trimmed just as it is for founding, so both compare the same text.
        routes.Add(
            ApiPaths.GUILD_NAME_ISEXIST,
            call => call.Answer["isExist"] = guilds.FindByName(call.Text("societyName").Trim()) is not null);
    }

    private Guild RequestedGuild(Call call) => guilds.Get(call.Int("societyId"));

    // A guild whose whole name was typed is found whatever style and policy the player has chosen. The player has to choose some
    // style, and may not know the guild's.
    private void Search(Call call)
    {
        var name = call.Text("name").Trim();
        var style = call.Int("mSocietyFlagId", 1, GuildLimits.Styles);
        var policy = call.Int("autoApproveFlag", AnyPolicy, 1);

        // Name comparisons ignore ASCII case. A search for "moon" with style 2 finds "Moon" of
        // style 3, and puts it first, but finds "Moonlight" only if that has style 2 and a fitting
        // policy.
        Answer(call, database.Rows<Guild>(
            $"""
            {Guild.Select}
            WHERE name = $1 OR (instr(lower(name), lower($1)) AND style = $2 AND ($3 = {AnyPolicy} OR $3 = is_open))
            ORDER BY name = $1 DESC, member_count DESC, id LIMIT $4
            """,
            name, style, policy, MaxFound));
    }

    private void Recommend(Call call)
    {
        // Guilds that are full or ending would refuse the player, so they are left out. For a
        // player without a guild, $1 is 0 and excludes nothing.
        var roomy = database.Rows<int>(
            """
            SELECT id FROM guilds
            WHERE disband_time = 0 AND id <> $1 AND places > (SELECT count(*) FROM members WHERE guild = guilds.id)
            """,
            guilds.GuildIdOf(call.PlayerId));
        var shuffled = roomy.OrderBy(_ => dice.Between(0, short.MaxValue));
        // Only ids are shuffled, so out of 40 roomy guilds just six are read in full.
        Answer(call, shuffled.Take(MaxRecommended).Select(guilds.Get));
    }

    private void ShowMember(Call call)
    {
        var card = cards.Get(call.Int("playerId"));
        call.Answer["player"] = guildJson.Person(card);
        call.Answer["mainUnit"] = GuildJson.MainUnit(card);
    }

    private static void Answer(Call call, IEnumerable<Guild> found) =>
        call.Answer["societyList"] = found.ToJsonArray(GuildJson.Brief);
}
