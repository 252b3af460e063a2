namespace Yorunami.Client;

/// <summary>A complaint that comes too early for any table: the built-in texts word it.</summary>
internal static class StartUpBox
{
    /// <summary>Ends when the player has answered.</summary>
    /// <param name="key">In place of the network error's text.</param>
    public static IEnumerable<Wait> Show(string? key = null)
    {
        LanguageManager.Init(ResoucesManage.LoadText("MasterCsvs/InitLoad/M_Language") ?? "");
        var answered = false;
        MessageBoxData.NetworkError(() => answered = true, key).Show();
        yield return Wait.Until(() => answered);
    }
}
