namespace Yorunami.Client;

public static class EmailSDK
{
    /// <summary>Opens a prepared mail in the player's own mail program.</summary>
    public static void OpenEmail(string receiver, string subject, string body) =>
        Device.OpenAddress($"mailto:{receiver}?subject={Escaped(subject)}&body={Escaped(body)}");

    private static string Escaped(string text) => Uri.EscapeDataString(text.ReplaceLineEndings("\r\n"));
}
