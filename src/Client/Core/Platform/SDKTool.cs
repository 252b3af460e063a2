namespace Yorunami.Client;

/// <summary>
/// The connection to the platform. Its object lives for the whole run, and holds other components that talk to the platform.
/// </summary>
public sealed class SDKTool : Component
{
    private static readonly PerHost<SDKTool?> Kept = new();

    public static SDKTool Instance
    {
        get
        {
            if (!IsAlive(Kept.Value)) Kept.Value = Create();
            return Kept.Value;
        }
    }

    public SceneObject objSDK => Owner;

    public void OpenURL(string url) => Device.OpenAddress(url);

    /// <summary>Always 0, since the platform doesn't tell how much space is free.</summary>
    public float GetFreeDiskspace() => 0;

    /// <summary>Does nothing, since no report of a crash leaves this machine.</summary>
    public void InitCrashReport() { }

    /// <summary>Does nothing, since unused assets are released every few seconds anyway.</summary>
    public void ReceiveMemoryWarning(string message) { }

    public void doUnloadUnusedAssets() => Resources.ReleaseUnused();

    public void DestroySelf() => Owner.Destroy();

    private static SDKTool Create()
    {
        var owner = new SceneObject("SDKTool");
        owner.Keep();
        return owner.Add<SDKTool>();
    }
}
