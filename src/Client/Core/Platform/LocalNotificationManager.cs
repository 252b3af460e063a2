namespace Yorunami.Client;

/// <summary>
/// Shows notifications on the desktop while the game is open behind another window. Each kind has its switch in the options.
/// </summary>
public sealed class LocalNotificationManager
{
    // Each kind always has the same id, so that a new notification takes the place of the old one.
    private const int POWER_ID = 0, TicketsId = 1, InvitationId = 2, NewsId = 3;

    private const string AllSetForLater = "";

    private static readonly int[] pushIDs = [POWER_ID, TicketsId];

    private static readonly PerHost<LocalNotificationManager> Kept = new(() => new LocalNotificationManager());

    public static LocalNotificationManager Instance => Kept.Value;

    /// <summary>
    /// The given ids or, for an empty text, those of all notifications that are set for later. They are joined by "_".
    /// </summary>
    public static string JoinIds(string ids) => ids != AllSetForLater ? ids : string.Join('_', pushIDs);

    /// <summary>
    /// Sets the notifications that stamina and tickets are full. If one of them is full already, or its notification is
    /// switched off, the earlier notification is only cancelled.
    /// </summary>
    public void updateSendMessageBatch(int secondsUntilStamina, int secondsUntilTickets)
    {
        RemoveLocalNotification(AllSetForLater);

        // In the names of these two options, EN stands for stamina, and AP for arena tickets.
        if (secondsUntilStamina > 0 && SettingManager.IsOn(SettingManager.PUSH_EN))
            SendMessage(LanguageManager.Get("noticeStamina"), secondsUntilStamina, POWER_ID);
        if (secondsUntilTickets > 0 && SettingManager.IsOn(SettingManager.PUSH_AP))
            SendMessage(LanguageManager.Get("noticeTickets"), secondsUntilTickets, TicketsId);
    }

    public void TellOfInvitation(string inviter) =>
        TellNow(SettingManager.PUSH_BATTLE, LanguageManager.Get("noticeInvitation", inviter), InvitationId);

    public void TellNews(string news) => TellNow(SettingManager.PUSH_NORMAL, news, NewsId);

    /// <summary>Sets a notification for a later time. It may be up to a second late, but is never early.</summary>
    public void SendMessage(string message, double seconds, int id) => Device.Notify(id, message, (int)(seconds + 1));

    public void RemoveLocalNotification(string ids)
    {
        foreach (var id in JoinIds(ids).Split('_')) Device.CancelNotification(id.ToInt());
    }

    /// <summary>Does nothing, since the notifications are set whenever stamina or tickets change.</summary>
    public void OnApplicationPause(bool paused) { }

    private static void TellNow(string option, string message, int id)
    {
        if (SettingManager.IsOn(option)) Device.Notify(id, message, inSeconds: 0);
    }
}
