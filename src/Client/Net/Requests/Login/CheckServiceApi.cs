namespace Yorunami.Client;

/// <summary>Tells the server of a return to the home screen: at once, unchecked, and the reply is not read.</summary>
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
