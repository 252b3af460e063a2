using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A notice to the player about their guild.</summary>
public sealed class GuildMessage
{
    public int id { get; set; }
    public int societyId { get; set; }
    public int receiveId { get; set; }

    /// <summary>
    /// What has happened: 1 the player was accepted, 2 the guild is being disbanded, 3 it was disbanded, 4 the player was made
    /// its master, 5 they were expelled, 6 they were refused.
    /// </summary>
    public int messageType { get; set; }

    public long receivedTime { get; set; }

    public bool IsEnd => messageType == 3;

    public bool IsExpulsion => messageType == 5;

    public bool IsRefusal => messageType == 6;

    /// <summary>Whether the notice means something only to members, and nothing to a player who has left the guild.</summary>
    public bool IsForMembers => messageType is 1 or 2 or 4;

    public void Decode(JsonObject data)
    {
        id = data.Int("id", 0);
        societyId = data.Int("soietyId", 0); // The server spells the key like this.
        receiveId = data.Int("receiveId", 0);
        messageType = data.Int("messageType", 0);
        receivedTime = data.Long("receivedTime", 0);
    }
}
