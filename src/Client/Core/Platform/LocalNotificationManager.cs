namespace Yorunami.Client;

/// <summary>What the desktop tells a player who has the game open but not in front. Each kind has its switch in the options.</summary>
public sealed class LocalNotificationManager
{
    // Always the same ids, so that a new notification takes the old one's place.
    private const int POWER_ID = 0, TicketsId = 1, InvitationId = 2, NewsId = 3;

    private static readonly int[] pushIDs = [POWER_ID, TicketsId];
    private static readonly PerHost<LocalNotificationManager> Kept = new(() => new LocalNotificationManager());

    public static LocalNotificationManager Instance => Kept.Value;

    /// <summary>The empty text stands for the ids of all that is set ahead.</summary>
    public static string JoinIds(string ids) => ids != "" ? ids : string.Join('_', pushIDs);

    /// <summary>Sets anew what lies ahead. What is full already, or switched off, is only cancelled.</summary>
    public void updateSendMessageBatch(int secondsUntilStamina, int secondsUntilTickets)
    {
        RemoveLocalNotification("");
        if (secondsUntilStamina > 0 && SettingManager.IsOn(SettingManager.PUSH_EN))
            SendMessage(LanguageManager.Get("noticeStamina"), secondsUntilStamina, POWER_ID);
        if (secondsUntilTickets > 0 && SettingManager.IsOn(SettingManager.PUSH_AP))
            SendMessage(LanguageManager.Get("noticeTickets"), secondsUntilTickets, TicketsId);
    }

    public void TellOfInvitation(string inviter) =>
        TellNow(SettingManager.PUSH_BATTLE, LanguageManager.Get("noticeInvitation", inviter), InvitationId);

    public void TellNews(string news) => TellNow(SettingManager.PUSH_NORMAL, news, NewsId);

    public void SendMessage(string message, double seconds, int id) => Device.Notify(id, message, (int)(seconds + 1));

    /// <param name="ids">Joined by "_".</param>
    public void RemoveLocalNotification(string ids)
    {
        foreach (var id in JoinIds(ids).Split('_')) Device.CancelNotification(id.ToInt());
    }

    /// <summary>Nothing is to be done: the notification is set at the login, not when the game goes to rest.</summary>
    public void OnApplicationPause(bool paused) { }

    private static void TellNow(string option, string message, int id)
    {
        if (SettingManager.IsOn(option)) Device.Notify(id, message, inSeconds: 0);
    }
}
