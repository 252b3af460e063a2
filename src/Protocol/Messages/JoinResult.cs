namespace Yorunami.Protocol;

/// <summary>The "result" in the reply to a client that wants to join a chat room.</summary>
public enum JoinResult
{
    Joined,
    Failed,
    RoomIsFull,
    NoSuchRoom,
}
