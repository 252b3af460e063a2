/*
 * Writes guilds and the people in them as JSON for the guild requests. Whole extends Brief with
 * the members, and Person extends what PersonJson writes with the main unit and the guild.
 * WriteWithMaster combines these for a request that shows a guild together with its master.
 */
namespace Yorunami.Server;

internal sealed class GuildJson(Guilds guilds, Cards cards, PersonJson people)
{
    /// <summary>Writes a guild without its members.</summary>
    public static JsonObject Brief(Guild guild) => new()
    {
        ["societyId"] = guild.Id,
        ["name"] = guild.Name,
        ["icon"] = guild.Icon,
        ["leaderPlayerId"] = guild.MasterId,
        ["createrPlayerId"] = guild.FounderId,
        ["description"] = guild.Description,
        ["publicInformation"] = guild.Message,
        ["memberCount"] = guild.MemberCount,
        ["maxMember"] = guild.Places,
        ["autoApprove"] = guild.IsOpen,
        ["disbandTime"] = guild.DisbandTime,
        ["status"] = guild.IsDisbanding ? 1 : 0,
        ["level"] = guild.Level,
        ["mSocietyFlagId"] = guild.Style,
        ["created"] = guild.Created,
        ["members"] = new JsonArray(),
    };

    /// <summary>Writes a guild with its members, the master first. Clients read each member from a text.</summary>
    public JsonObject Whole(Guild guild)
    {
        // Brief makes a new object at each call, so replacing its empty member list affects no
        // other reply.
        var record = Brief(guild);
        record["members"] = guilds.MembersOf(guild.Id).OrderBy(card => card.Id != guild.MasterId)
            .ToJsonArray(card => people.Of(card).ToText(PlayerTexts.GuildMember));
        return record;
    }

    /// <summary>
    /// The guild's id is looked up in the database for each card, and is 0 for a player without a
    /// guild.
    /// </summary>
    public JsonObject Person(Card card) =>
        people.Of(card).With("mainUnitId", card.MainUnitId).With("societyId", guilds.GuildIdOf(card.Id));

    public void WriteWithMaster(Guild guild, JsonObject answer)
    {
        var master = cards.Get(guild.MasterId);
        answer["society"] = Whole(guild);
        answer["president"] = Person(master);
        answer["mainUnit"] = MainUnit(master);
    }

    /// <summary>
    /// Without a main unit the result is null, so "mainUnit" is still in the answer, but with no
    /// object.
    /// </summary>
    public static JsonObject? MainUnit(Card card) => card.MainFormId == 0 ? null : new()
    {
        ["unitId"] = card.MainUnitId,
        ["mUnitId"] = card.MainFormId,

        // A card doesn't tell the unit's experience.
        ["exp"] = 0,
        ["lv"] = card.MainLevel,
        ["isEvolution"] = card.IsMainEvolved ? 1 : 0,
        ["isLocked"] = 0,
        ["playerId"] = card.Id,
    };
}
