namespace Yorunami.Client;

/// <summary>A message to other players, sent over the chat connection. The server doesn't reply to it.</summary>
public abstract class ChatLineRequest : NoReturnSendServiceAPI
{
    protected ChatLineRequest() => needLoadingView = false;

    protected static PlayerData Sender => DataManage.Player;

    protected static int RoomId => DataManage.GetInstance().chatData.roomID;
}
