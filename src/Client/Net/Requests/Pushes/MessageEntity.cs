namespace Yorunami.Client;

/// <summary>One push, as its listeners get it.</summary>
public sealed class MessageEntity
{
    public string? SenderName { get; set; }
    public int SenderID { get; set; }
    public string? ReceiverName { get; set; }
    public int ReceiverID { get; set; }
    public int RequestClanCapacity { get; set; }
    public int ResponseClanCapacity { get; set; }

    /// <summary>The push's content, as text.</summary>
    public string? ReceiveMessage { get; set; }

    public EMessageType MessageType { get; set; }
    public long SendTime { get; set; }

    /// <summary>The key of a match's room.</summary>
    public string? RedisKey { get; set; }

    /// <summary>The unique key of a match.</summary>
    public string? onlyIdKey { get; set; }
}
