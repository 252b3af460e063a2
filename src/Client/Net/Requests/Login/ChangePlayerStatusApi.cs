namespace Yorunami.Client;

/// <summary>Tells the server where the player is, so that others see whether they can be invited to a match.</summary>
public sealed class ChangePlayerStatusApi : NoReturnSendServiceAPI
{
    public void Request(PlayerStatus status) => Launch(ApiPaths.CHANGE_PLAYER_STATUS, Me, ("status", (int)status));
}
