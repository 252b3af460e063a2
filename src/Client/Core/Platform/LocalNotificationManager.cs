namespace Yorunami.Client;

/// <summary>Tells the player when stamina is full again.</summary>
public sealed class LocalNotificationManager
{
    // Always the same id, so that a new notification can take the old one back, even after a restart.
    private const int POWER_ID = 0;
    private const string StaminaFull = "スタミナが全回復したよ！さあ、新しいクエストへ行こう！";

    public static LocalNotificationManager Instance { get; } = new();

    /// <summary>With no seconds left it only cancels.</summary>
    public void updateSendMessageBatch(int secondsUntilFull)
    {
        RemoveLocalNotification(POWER_ID);
        if (secondsUntilFull > 0) SendMessage(StaminaFull, secondsUntilFull, POWER_ID);
    }

    public void SendMessage(string message, double seconds, int id) => Device.Notify(id, message, (int)(seconds + 1));

    public void RemoveLocalNotification(int id) => Device.CancelNotification(id);
}
