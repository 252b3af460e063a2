namespace Yorunami.Client;

/// <summary>Tells the server up to which private message the player has read.</summary>
public sealed class ChatPrivateReadApi : NoReturnSendServiceAPI
{
    public void Request(int lineId)
    {
        needLoadingView = false;
        checkNewDay = false;
        Launch(ApiPaths.CHAT_PRIVATE_READ, ("playerId", DataManage.Player.playerId), ("id", lineId));
    }
}
