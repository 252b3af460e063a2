namespace Yorunami.Client;

/// <summary>Registers the device's push token with the server after each login. A desktop has none, so it is empty.</summary>
public sealed class PushToken : Component
{
    /// <summary>Nothing is to be done: this platform asks for no permission.</summary>
    public static void RegisterForNotifications() { }

    // What ends the game may come right behind the login.
    protected override void OnStarted()
    {
        if (!NoReturnSendServiceAPI.isLoginSuccess) return;
        this.Ask<SetIosPushTokenAPI>(request => request.Request(Host.Service<PushService>().Token));
    }
}
