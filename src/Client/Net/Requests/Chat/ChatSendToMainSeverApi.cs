namespace Yorunami.Client;

/// <summary>Reports that the player has chatted. The missions' progress comes with the reply's updates.</summary>
public sealed class ChatSendToMainSeverApi : ServiceAPI
{
    public void Request()
    {
        needLoadingView = false;
        Launch(ApiPaths.CHAT_SEND_TO_MAIN_SEVER, ("playerId", DataManage.Player.playerId));
    }
}
