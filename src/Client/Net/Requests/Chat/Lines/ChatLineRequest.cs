namespace Yorunami.Client;

/// <summary>Something said on the chat connection. Nothing answers it.</summary>
public abstract class ChatLineRequest : NoReturnSendServiceAPI
{
    protected ChatLineRequest() => needLoadingView = false;

    protected static PlayerData Sender => DataManage.Player;

    protected static int Room => DataManage.GetInstance().chatData.roomID;
}
