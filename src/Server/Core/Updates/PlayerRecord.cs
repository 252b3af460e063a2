namespace Yorunami.Server;

/// <summary>
/// Writes a player as "playerMsg", the record that is sent whenever the player's document has changed. It is always complete,
/// because the client resets several values whose key is absent.
/// </summary>
internal sealed class PlayerRecord(Features features)
{
    public const string Key = "playerMsg";

    // Only the official account has another type, and nobody plays it.
    private const int OrdinaryAccount = 1;

    public JsonObject Write(Player player)
    {
        var record = new JsonObject
        {
            ["playerId"] = player.Id,
            ["name"] = player.Name,
            ["type"] = OrdinaryAccount,
            ["gender"] = player.Gender,
            ["motto"] = player.Motto,
            ["snsIconUrl"] = player.IconUrl,
            ["invitationCode"] = $"{player.Id}",
            ["created"] = player.Created,
            ["rank"] = player.Rank,
            ["experience"] = player.Experience,
        };
        features.All.ForEach(feature => feature.Describe(player, record));
        return record;
    }
}
