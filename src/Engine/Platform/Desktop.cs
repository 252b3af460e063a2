namespace Yorunami.Engine;

/// <summary>
/// The desktop outside the program: clipboard, notices, other programs. This class only writes log lines. A host with a window
/// provides a subclass that reaches the real desktop.
/// </summary>
public class Desktop : HostService
{
    public virtual string Clipboard { get; set; } = "";
    public virtual bool IsNetworkReachable { get; set; } = true;

    /// <summary>Whether the program's window is the one that the player uses.</summary>
    public virtual bool IsInFront { get; set; } = true;

    public virtual bool ShowsNotices { get; set; } = true;

    public virtual void Open(Uri address) => EngineLog.Info($"Open {address}");

    /// <summary>Shows a notice, in place of the last one with the same id.</summary>
    public virtual void ShowNotice(int id, string text) => EngineLog.Info($"Notice {id}: {text}");
}
