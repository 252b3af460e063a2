/*
 * Asks to move the player to another chat room; ChatRoomRequest handles the reply.
 */
namespace Yorunami.Client;

public sealed class ChatChangeRoomApi : ChatRoomRequest
{
    public void Request(int roomID) =>
        Launch(ApiPaths.CHAT_CHANGE_ROOM, ("playerId", DataManage.Player.playerId), ("newRoomId", roomID));
}
