namespace Yorunami.Client;

/// <summary>Tells the server which private line the player has read last.</summary>
public sealed class ChatPrivateReadApi : NoReturnSendServiceAPI
{
    public void Request(int lineId)
    {
        needLoadingView = checkNewDay = false;
        Launch(ApiPaths.CHAT_PRIVATE_READ, ("playerId", DataManage.Player.playerId), ("id", lineId));
    }
}
