namespace Yorunami.Client;

public abstract class ChatRoomRequest : ServiceAPI
{
    protected ChatRoomRequest() => needLoadingView = false;

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var store = DataManage.GetInstance().chatData;
        var result = (JoinResult)responseModel.API_INFO.Int("result");
        if (result == JoinResult.Joined) store.roomID = responseModel.API_INFO.Int("roomId");

        // A player who isn't let in stays in the room where they are, and the chat names that room again.
        if (Enum.IsDefined(result)) ChatControl.instance?.joinRoomBack(store.roomID);
        if (result == JoinResult.RoomIsFull) MessageBoxManage.Tell("fangjianrenshuyiman");
        if (result == JoinResult.NoSuchRoom) MessageBoxManage.Tell("fangjianbucunzai");
        EngineEventManager.Post(EngineEventType.CHAT_JOIN_CHAT_ROOM);
    }

    protected override void Refuse()
    {
        ChatControl.instance?.ShowRoom();
        base.Refuse();
    }
}
