namespace Yorunami.Client;

public sealed class ChangePlayerStatusApi : NoReturnSendServiceAPI
{
    public void Request(PlayerStatus status) => Launch(ApiPaths.CHANGE_PLAYER_STATUS, Me, ("status", (int)status));
}
