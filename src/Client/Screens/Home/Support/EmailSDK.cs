namespace Yorunami.Client;

public static class EmailSDK
{
    /// <summary>
    /// Copies a prepared mail to the clipboard and tells the player so. The game itself sends no mails.
    /// </summary>
    public static void OpenEmail(string receiver, string subject, string body)
    {
        Device.Clipboard = LanguageManager.Get("supportDraft", receiver, subject, body);
        Toast.Show(LanguageManager.Get("supportCopied"), "icon/chat");
    }
}
