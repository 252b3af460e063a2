namespace Yorunami.Client;

/// <summary>A push, which is a message that the server sends by itself, in the form in which events pass it on.</summary>
public sealed class MessageEntity
{
    public string? SenderName { get; set; }
    public int SenderID { get; set; }
    public string? ReceiverName { get; set; }
    public int ReceiverID { get; set; }
    public int RequestClanCapacity { get; set; }
    public int ResponseClanCapacity { get; set; }

    public string? ReceiveMessage { get; set; }

    public EMessageType MessageType { get; set; }
    public long SendTime { get; set; }

    /// <summary>The key by which the server finds the room of a live match.</summary>
    public string? RedisKey { get; set; }

    /// <summary>The unique key of a live match, by which its result is reported.</summary>
    public string? onlyIdKey { get; set; }
}
