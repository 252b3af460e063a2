/*
 * Builds the JSON objects that describe guilds, their members and their masters. Brief is the base
 * for a guild, and Whole takes it and fills in the members. Present joins the whole guild with its
 * master and the master's main unit in one answer. Names, ranks and units come from cards, while
 * the account type and the status are asked of the town and of presence for each person.
 */
using static Yorunami.Server.WireForms;

namespace Yorunami.Server;

/// <summary>The shapes in which guilds and their people travel.</summary>
internal sealed class GuildForms(Guilds guilds, Cards cards, Presence presence, Town town)
{
    /// <summary>For lists, which show no members.</summary>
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

    /// <summary>With its members, the master first.</summary>
    public JsonObject Whole(Guild guild)
    {
        var record = Brief(guild);
        // False sorts before true, so the master comes first, and the sort is stable, so the
        // others stay in the order of joining: members 7, 3, 9 with master 3 become 3, 7, 9. The
        // values in Fields have no keys, so their order carries their meaning.
        record["members"] = guilds.MembersOf(guild.Id).OrderBy(card => card.Id != guild.MasterId).ToJsonArray(card => Fields(
            card.Id, card.Name, card.Rank, town.AccountTypeOf(card.Id), card.Gender, card.IconUrl, card.LastLogin, 0, card.Motto,
            presence.StatusOf(card.Id)));
        return record;
    }

    /// <summary>Only what anybody may know of a player.</summary>
    public JsonObject Person(Card card) => card.ToJson()
        .With("type", town.AccountTypeOf(card.Id))
        .With("lastLogin", card.LastLogin)
        .With("redwhiteCoin", 0)
        .With("motto", card.Motto)
        .With("mainUnitId", card.MainUnitId)
        .With("societyId", guilds.GuildIdOf(card.Id))
        .With("status", presence.StatusOf(card.Id));

    /// <summary>The guild, its master and the master's main unit.</summary>
    public void Present(Guild guild, JsonObject answer)
    {
        // Person and MainUnit both use this one card, so they describe the same state of the
        // master.
        var master = cards.Get(guild.MasterId);
        (answer["society"], answer["president"], answer["mainUnit"]) = (Whole(guild), Person(master), MainUnit(master));
    }

    /// <summary>
    /// A main master id of 0 means that the card names no main unit, and the result is null instead
    /// of an object full of zeros.
    /// </summary>
    public static JsonObject? MainUnit(Card card) => card.MainMasterId == 0 ? null : new()
    {
        ["unitId"] = card.MainUnitId,
        ["mUnitId"] = card.MainMasterId,
        ["exp"] = 0,
        ["lv"] = card.MainLevel,
        ["isEvolution"] = card.IsMainEvolved ? 1 : 0,
        ["isLocked"] = 0,
        ["playerId"] = card.Id,
    };
}
