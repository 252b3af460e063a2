namespace Yorunami.Client;

/// <summary>
/// Tells the server that the player has returned to the home screen. It is sent at once, without the checks that other requests
/// wait for, and its reply is ignored.
/// </summary>
[Unused("The server need not know of a return home")]
public sealed class CheckServiceApi : NoReturnSendServiceAPI
{
    public void Send()
    {
        Fill(ApiPaths.CHECK_SERVICE);
        needLoadingView = false;
        isAutoKill = true;
        SetRemoter();
        SendAPIRequest();
    }

    protected override void SendAPIRequest() => Transmit(_ => Finish());

    protected override void OnApplicationPaused(bool paused)
    {
        if (!paused) return;
        isAutoKill = false;
        Destroy();
    }
}
