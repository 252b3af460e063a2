namespace Yorunami.Client;

/// <summary>Asks for a chat room. Whoever is not let in stays where they were.</summary>
public abstract class ChatRoomRequest : ServiceAPI
{
    protected ChatRoomRequest() => needLoadingView = false;

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var (store, result) = (DataManage.GetInstance().chatData, (JoinResult)responseModel.API_INFO.Int("result"));
        if (result == JoinResult.Joined) store.roomID = responseModel.API_INFO.Int("roomId");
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
