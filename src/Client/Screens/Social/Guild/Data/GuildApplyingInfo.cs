using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A player who wants to join the own guild.</summary>
public sealed class GuildApplyingInfo : GuildPerson
{
    public static List<GuildApplyingInfo> DecodeList(JsonArray list) =>
        list.FromObjects<GuildApplyingInfo>((each, entry) => each.Decode(entry), "playerId");

    public void Decode(JsonObject entry)
    {
        playerId = entry.Int("playerId");
        name = entry.Text("name");
        rank = entry.Int("rank");
        type = entry.Int("type", 0);
        gender = entry.Int("gender", 0);
        redwhiteCoin = entry.Int("redwhiteCoin", 0);
        snsIconUrl = entry.Text("snsIconUrl", "");
        lastLogin = entry.Long("lastLogin", 0);
        motto = PlayerData.MottoOrGreeting(entry.Text("motto", ""));
        status = (PlayerStatus)entry.Int("status", (int)PlayerStatus.OFFLINE);
    }
}
