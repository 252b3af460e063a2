namespace Yorunami.Protocol;

/// <summary>The "result" of asking for a chat room.</summary>
public enum JoinResult
{
    Joined,
    Failed,
    RoomIsFull,
    NoSuchRoom,
}
