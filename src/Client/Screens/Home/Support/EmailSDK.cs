namespace Yorunami.Client;

public static class EmailSDK
{
    /// <summary>Nothing leaves this machine: the prepared mail is copied to the clipboard, and the player is told so.</summary>
    public static void OpenEmail(string receiver, string subject, string body)
    {
        Device.Clipboard = LanguageManager.Get("supportDraft", receiver, subject, body);
        Toast.Show(LanguageManager.Get("supportCopied"), "icon/chat");
    }
}
