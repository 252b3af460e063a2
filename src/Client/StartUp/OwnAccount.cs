namespace Yorunami.Client;

/// <summary>
/// Makes sure that the account on this device can be read. If it can't, the game would treat the player as a new one.
/// <para>
/// The files can belong to somebody else, for example after the game was once started by the administrator. Or the key that opens
/// them is lost.
/// </para>
/// </summary>
internal static class OwnAccount
{
    private static IEnumerable<string> Files =>
        [.. Secrets.KeyFiles, Preferences.FilePath, Device.IdFile, .. Cookies.GetInstance().Files];

    public static IEnumerable<Wait> Await()
    {
        while (Files.Any(StorageTrouble.IsWithheld))
            yield return Wait.For(StartUpBox.Show(StorageTrouble.NotAllowed));

        // The player is told only once: they can restore the key from a copy and start again, or go on as a new player.
        if (Cookies.GetInstance().IsLocked) yield return Wait.For(StartUpBox.Show("accountLocked"));
    }
}
