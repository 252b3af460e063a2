/*
 * DecodeList turns a JSON array into applicants, and Decode requires a name and rank before Read
 * takes each entry.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class GuildApplyingInfo : GuildPerson
{
    public static List<GuildApplyingInfo> DecodeList(JsonArray list) =>
        list.FromObjects<GuildApplyingInfo>((each, entry) => each.Decode(entry), "playerId");

    public void Decode(JsonObject entry)
    {
        entry.RequireKeys("name", "rank");
        Read(entry);
    }
}
