namespace Yorunami.Client;

/// <summary>A message to other players, sent over the chat connection. The server doesn't reply to it.</summary>
public abstract class ChatLineRequest : NoReturnSendServiceAPI
{
    protected ChatLineRequest() => needLoadingView = false;

    protected static PlayerData Sender => DataManage.Player;

    /// <summary>The id of the chat room that the player is in.</summary>
    protected static int Room => DataManage.GetInstance().chatData.roomID;
}
