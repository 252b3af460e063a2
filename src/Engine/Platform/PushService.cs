namespace Yorunami.Engine;

/// <summary>
/// Stands where a push service's client would. A desktop is subscribed to none, so it has no token and nothing arrives unless
/// it is handed in.
/// </summary>
public sealed class PushService : HostService
{
    // Apart from those that a program numbers itself.
    private const int NotificationId = -1;

    public event Action<PushNotification>? Received, Opened;
    public event Action<bool>? PermissionChanged, SubscriptionChanged;

    public bool IsStarted { get; private set; }
    public bool IsSubscribed => Token != "";
    public string Token { get; private set; } = "";

    public void Start(string applicationId, string senderNumber)
    {
        IsStarted = true;
        EngineLog.Info($"Push service {applicationId} for sender {senderNumber}");
    }

    /// <summary>The empty token ends the subscription.</summary>
    public void Subscribe(string token)
    {
        Token = token;
        PermissionChanged?.Invoke(IsSubscribed);
        SubscriptionChanged?.Invoke(IsSubscribed);
    }

    /// <summary>It shows as a notification of the system.</summary>
    public void Receive(PushNotification notification)
    {
        Device.Notify(NotificationId, notification.Body, inSeconds: 0);
        Received?.Invoke(notification);
    }

    public void Open(PushNotification notification) => Opened?.Invoke(notification);
}
