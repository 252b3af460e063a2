using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A player who has applied to join the player's own guild.</summary>
public sealed class GuildApplyingInfo : GuildPerson
{
    public static List<GuildApplyingInfo> DecodeList(JsonArray list) =>
        list.FromObjects<GuildApplyingInfo>((each, entry) => each.Decode(entry), "playerId");

    public void Decode(JsonObject entry)
    {
        entry.Require("name", "rank");
        Read(entry);
    }
}
