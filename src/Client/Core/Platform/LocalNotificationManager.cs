namespace Yorunami.Client;

/// <summary>Tells the player when stamina is full again.</summary>
public sealed class LocalNotificationManager
{
    // Always the same id, so that a new notification can take the old one back, even after a restart.
    private const int POWER_ID = 0;
    private const string StaminaFull = "スタミナが全回復したよ！さあ、新しいクエストへ行こう！";

    private static readonly int[] pushIDs = [POWER_ID];

    public static LocalNotificationManager Instance { get; } = new();

    /// <summary>The empty text stands for all of this manager's ids.</summary>
    public static string JoinIds(string ids) => ids != "" ? ids : string.Join('_', pushIDs);

    /// <summary>With no seconds left it only cancels.</summary>
    public void updateSendMessageBatch(int secondsUntilFull)
    {
        RemoveLocalNotification("");
        if (secondsUntilFull > 0) SendMessage(StaminaFull, secondsUntilFull, POWER_ID);
    }

    public void SendMessage(string message, double seconds, int id) => Device.Notify(id, message, (int)(seconds + 1));

    /// <param name="ids">Joined by "_".</param>
    public void RemoveLocalNotification(string ids)
    {
        foreach (var id in JoinIds(ids).Split('_')) Device.CancelNotification(id.ToInt());
    }

    /// <summary>Nothing is to be done: the notification is set at the login, not when the game goes to rest.</summary>
    public void OnApplicationPause(bool paused) { }
}
