namespace Yorunami.Client;

/// <summary>Enters any chat room, or after a reconnection the one that the player was in.</summary>
public sealed class ChatJoinRoomApi : ChatRoomRequest
{
    public void Request(int? roomId = null)
    {
        var player = DataManage.GetInstance().playerData;
        checkNewDay = false;
        var path = roomId is null ? ApiPaths.CHAT_JOIN_ROOM : ApiPaths.CHAT_JOIN_WITH_ROOM_ID;
        Launch(path, ("playerId", player?.playerId), ("playerName", player?.name), ("oldRoomId", roomId));
    }
}
