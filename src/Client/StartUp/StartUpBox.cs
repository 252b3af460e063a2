namespace Yorunami.Client;

/// <summary>Shows an error before any table is loaded. It uses the texts that are built in.</summary>
internal static class StartUpBox
{
    /// <summary>Shows a message, and ends when the player has closed it.</summary>
    /// <param name="key">The language key of the message. Null means that of a network error.</param>
    public static IEnumerable<Wait> Show(string? key = null)
    {
        LanguageManager.Init(ResoucesManage.LoadText("MasterCsvs/InitLoad/M_Language") ?? "");
        var answered = false;
        MessageBoxData.NetworkError(() => answered = true, key).Show();
        yield return Wait.Until(() => answered);
    }
}
