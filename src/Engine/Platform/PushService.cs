namespace Yorunami.Engine;

/// <summary>
/// Takes the place of a push service's client. On a desktop there is no such service: the token stays empty, and only tests and
/// tools hand in messages.
/// </summary>
public sealed class PushService : HostService
{
    // Different from all ids that the program uses.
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

    /// <summary>An empty token ends the subscription.</summary>
    public void Subscribe(string token)
    {
        Token = token;
        PermissionChanged?.Invoke(IsSubscribed);
        SubscriptionChanged?.Invoke(IsSubscribed);
    }

    public void Receive(PushNotification notification)
    {
        Device.Notify(NotificationId, notification.Body, inSeconds: 0);
        Received?.Invoke(notification);
    }

    public void Open(PushNotification notification) => Opened?.Invoke(notification);
}
