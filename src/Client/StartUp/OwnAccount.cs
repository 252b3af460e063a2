namespace Yorunami.Client;

/// <summary>
/// The start waits here until it may read the account, which somebody else owns after the game was once started as the
/// administrator, say. Unread, it would look like none, and so would one whose key is lost.
/// </summary>
internal static class OwnAccount
{
    private static IEnumerable<string> Files =>
        [.. Secrets.KeyFiles, Preferences.FilePath, Device.IdFile, .. Cookies.GetInstance().Files];

    public static IEnumerable<Wait> Await()
    {
        while (Files.Any(StorageTrouble.IsWithheld))
            yield return Wait.For(StartUpBox.Show(StorageTrouble.NotAllowed));
        if (Cookies.GetInstance().IsLocked) yield return Wait.For(StartUpBox.Show("accountLocked"));
    }
}
