namespace Yorunami.Client;

public sealed class ChatJoinRoomApi : ChatRoomRequest
{
    /// <param name="roomId">The room that the player was in before a reconnection. Without it, the server chooses a room.</param>
    public void Request(int? roomId = null)
    {
        var player = DataManage.GetInstance().playerData;
        checkNewDay = false;
        var path = roomId is null ? ApiPaths.CHAT_JOIN_ROOM : ApiPaths.CHAT_JOIN_WITH_ROOM_ID;
        Launch(path, ("playerId", player?.playerId), ("playerName", player?.name), ("oldRoomId", roomId));
    }
}
