namespace Yorunami.Engine;

/// <summary>What lies outside the program. This one keeps everything to itself; a window host provides the real one.</summary>
public class Desktop : HostService
{
    public virtual string Clipboard { get; set; } = "";
    public virtual bool IsNetworkReachable { get; set; } = true;

    /// <summary>The player has the program before them.</summary>
    public virtual bool IsInFront { get; set; } = true;

    public virtual bool ShowsNotices { get; set; } = true;

    public virtual void Open(Uri address) => EngineLog.Info($"Open {address}");

    /// <summary>Takes the place of the last notice of that id.</summary>
    public virtual void ShowNotice(int id, string text) => EngineLog.Info($"Notice {id}: {text}");
}
