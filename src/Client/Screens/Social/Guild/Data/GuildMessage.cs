using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A notice to the player about their guild.</summary>
public sealed class GuildMessage
{
    /// <summary>What can have happened to the player or to their guild.</summary>
    public const int Accepted = 1, WillBeDisbanded = 2, Disbanded = 3, MadeMaster = 4, Expelled = 5, Refused = 6;

    public int id { get; set; }
    public int societyId { get; set; }
    public int receiveId { get; set; }

    /// <summary>What has happened, such as <see cref="Accepted"/>.</summary>
    public int messageType { get; set; }

    public long receivedTime { get; set; }

    public bool IsEnd => messageType == Disbanded;

    public bool IsExpulsion => messageType == Expelled;

    public bool IsRefusal => messageType == Refused;

    /// <summary>Whether the notice means something only to members, and nothing to a player who has left the guild.</summary>
    public bool IsForMembers => messageType is Accepted or WillBeDisbanded or MadeMaster;

    public void Decode(JsonObject data)
    {
        id = data.Int("id", 0);
        societyId = data.Int("soietyId", 0); // The server spells the key like this.
        receiveId = data.Int("receiveId", 0);
        messageType = data.Int("messageType", 0);
        receivedTime = data.Long("receivedTime", 0);
    }
}
