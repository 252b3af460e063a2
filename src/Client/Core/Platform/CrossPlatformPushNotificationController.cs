namespace Yorunami.Client;

/// <summary>
/// Listens for messages of a push service, and writes them to the log. On a desktop there is no such service, so only tests send
/// messages.
/// </summary>
public sealed class CrossPlatformPushNotificationController : Component
{
    /// <summary>The ids by which the push service knows the game.</summary>
    public string IOSNotivoId_Product = "", IOSNotivoId_Staging = "", IOSNotivoId_Develop = "",
        AndroidNotivoId_Product = "", AndroidNotivoId_Staging = "", AndroidNotivoId_Develop = "";

    /// <summary>The numbers by which the push service knows the sender.</summary>
    public string GoogleProjectNumber_Product = "", GoogleProjectNumber_Staging = "", GoogleProjectNumber_Develop = "";

    protected override void OnStarted() => NotivoInit();

    private static void HandleNotificationReceived(PushNotification notification) =>
        LogNotification(notification, "received", nameof(HandleNotificationReceived));

    private static void HandleNotificationOpened(PushNotification notification)
    {
        LogNotification(notification, "opened", nameof(HandleNotificationOpened));
        if (notification.ButtonId is { } button) EngineLog.Info("Pressed ButtonId: " + button);
    }

    private static void Notivo_permissionObserver(bool isAllowed) => EngineLog.Info($"Push permission: {isAllowed}");

    private static void Notivo_subscriptionObserver(bool isSubscribed) => EngineLog.Info($"Push subscription: {isSubscribed}");

    private static void LogNotification(PushNotification notification, string happened, string handler)
    {
        EngineLog.Info($"Notification {happened} with text: {notification.Body}");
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
