namespace Yorunami.Engine;

/// <summary>What lies outside the program. This one keeps everything to itself; a window host provides the real one.</summary>
public class Desktop : HostService
{
    public virtual string Clipboard { get; set; } = "";
    public virtual bool IsNetworkReachable { get; set; } = true;

    public virtual void Open(Uri address) => EngineLog.Info($"Open {address}");
}
