namespace Yorunami.Client;

/// <summary>Enters any chat room, or after a reconnection the one that the player was in.</summary>
public sealed class ChatJoinRoomApi : ServiceAPI
{
    private const int Joined = 0, RoomIsFull = 2, NoSuchRoom = 3;

    public void Request(int? roomId = null)
    {
        var player = DataManage.GetInstance().playerData;
        needLoadingView = false;
        checkNewDay = false;
        var path = roomId is null ? ApiPaths.CHAT_JOIN_ROOM : ApiPaths.CHAT_JOIN_WITH_ROOM_ID;
        Launch(path, ("playerId", player?.playerId), ("playerName", player?.name), ("oldRoomId", roomId));
    }

    protected override void SetRemoter() => remoter = RemoteManager.ChatRemoter;

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var result = responseModel.API_INFO.Int("result");
        if (result == Joined) DataManage.GetInstance().chatData.roomID = responseModel.API_INFO.Int("roomId");
        else if (result == RoomIsFull) RequestBoxes.ShowText("fangjianrenshuyiman");
        else if (result == NoSuchRoom) RequestBoxes.ShowText("fangjianbucunzai");
        EngineEventManager.Post(EngineEventType.CHAT_JOIN_CHAT_ROOM);
    }
}
