namespace Yorunami.Client;

/// <summary>
/// Tells the main server that the player has written in the chat, which counts for missions. The reply brings their progress.
/// </summary>
public sealed class ChatSendToMainSeverApi : ServiceAPI
{
    public void Request()
    {
        needLoadingView = false;
        Launch(ApiPaths.CHAT_SEND_TO_MAIN_SEVER, ("playerId", DataManage.Player.playerId));
    }
}
