namespace Yorunami.Client;

/// <summary>Tells the server the device's push token after each login. A desktop has no such token, so it is empty.</summary>
public sealed class PushToken : Component
{
    /// <summary>Does nothing, because a desktop needs no permission for notifications.</summary>
    public static void RegisterForNotifications() { }

    protected override void OnStarted()
    {
        // A push that ends the game, for example because of maintenance, may have come right after the login.
        if (!NoReturnSendServiceAPI.isLoginSuccess) return;
        this.Ask<SetIosPushTokenAPI>(request => request.Request(Host.Service<PushService>().Token));
    }
}
