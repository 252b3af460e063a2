namespace Yorunami.Engine;

public static class Device
{
    private static readonly PerHost<string> NewId = new(() => $"{Guid.NewGuid():N}");

    public static string ProfileFolder => Host.Current.Options.ProfileFolder;

    /// <summary>False once the program was asked to quit.</summary>
    public static bool IsPlaying => Host.Current.IsPlaying;

    public static string PlatformName => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
    public static bool IsNetworkReachable => Desktop.IsNetworkReachable;

    public static string Clipboard { get => Desktop.Clipboard; set => Desktop.Clipboard = value; }

    /// <summary>
    /// The device's id, which is made when it is first asked for. A profile keeps it, unless its file is lost or damaged.
    /// </summary>
    public static string Id
    {
        get
        {
            if (File.Exists(IdFile) && Guid.TryParseExact(File.ReadAllText(IdFile), "N", out var id)) return $"{id:N}";

            // If the new id can't be stored, it at least stays the same until the program ends.
            SafeFile.TryToWrite(() => SafeFile.WriteDurably(IdFile, NewId.Value));
            return NewId.Value;
        }
    }

    public static string IdFile => Path.Combine(ProfileFolder, "device-id");

    public static bool ShowsNotices => Desktop.ShowsNotices;

    private static Desktop Desktop => Host.Service<Desktop>();

    public static void Quit() => Host.Current.Quit();

    /// <summary>Opens a web or mail address outside the program. Others are refused: they could start a program.</summary>
    public static void OpenAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" or "mailto")
            Desktop.Open(uri);
        else EngineLog.Warning($"Not an address that may be opened: {address}");
    }

    /// <summary>
    /// Shows a notification on the desktop after some seconds, unless the player is using the program then. It takes the place of
    /// the last one with the same id.
    /// </summary>
    public static void Notify(int id, string text, int inSeconds)
    {
        EngineLog.Info($"Notification {id} in {inSeconds} s: {text}");
        Host.Service<Notices>().Add(id, text, inSeconds);
    }

    public static void CancelNotification(int id)
    {
        EngineLog.Info($"Notification {id} cancelled");
        Host.Service<Notices>().Remove(id);
    }

    /// <summary>Only notes in the log that a film was asked for: the engine can't play any.</summary>
    public static void PlayFilm(string path) => EngineLog.Info($"Film: {path}");
}
