namespace Yorunami.Client;

/// <summary>Starts the push service's client. What arrives through it is logged, and changes nothing in the game.</summary>
public sealed class CrossPlatformPushNotificationController : Component
{
    /// <summary>The service's application ids. Of all these settings only the Android production pair is used.</summary>
    public string IOSNotivoId_Product = "", IOSNotivoId_Staging = "", IOSNotivoId_Develop = "",
        AndroidNotivoId_Product = "", AndroidNotivoId_Staging = "", AndroidNotivoId_Develop = "";

    /// <summary>The sender numbers.</summary>
    public string GoogleProjectNumber_Product = "", GoogleProjectNumber_Staging = "", GoogleProjectNumber_Develop = "";

    protected override void OnStarted() => NotivoInit();

    private static void HandleNotificationReceived(PushNotification notification) =>
        Describe(notification, "received", nameof(HandleNotificationReceived));

    private static void HandleNotificationOpened(PushNotification notification)
    {
        Describe(notification, "opened", nameof(HandleNotificationOpened));
        if (notification.ButtonId is { } button) EngineLog.Info("Pressed ButtonId: " + button);
    }

    private static void Notivo_permissionObserver(bool isAllowed) => EngineLog.Info($"Push permission: {isAllowed}");

    private static void Notivo_subscriptionObserver(bool isSubscribed) => EngineLog.Info($"Push subscription: {isSubscribed}");

    private static void Describe(PushNotification notification, string deed, string handler)
    {
        EngineLog.Info($"Notification {deed} with text: {notification.Body}");
        EngineLog.Info(notification.AdditionalData is { } data
            ? $"[{handler}] message {notification.Body}, additionalData: {data.ToJsonString()}"
            : $"[{handler}] Additional Data == null");
    }

    private void NotivoInit()
    {
        var service = Host.Service<PushService>();
        if (service.IsStarted) return;
        service.Received += HandleNotificationReceived;
        service.Opened += HandleNotificationOpened;
        service.PermissionChanged += Notivo_permissionObserver;
        service.SubscriptionChanged += Notivo_subscriptionObserver;
        service.Start(AndroidNotivoId_Product, GoogleProjectNumber_Product);
        EngineLog.Info("pushState.subscriptionStatus.subscribed : " + service.IsSubscribed);
    }
}
