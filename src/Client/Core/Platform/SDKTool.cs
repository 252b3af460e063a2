namespace Yorunami.Client;

/// <summary>The bridge to the platform, and the object on which what talks to the platform lives for the whole run.</summary>
public sealed class SDKTool : Component
{
    private static readonly PerHost<SDKTool?> Kept = new();

    public static SDKTool Instance => IsAlive(Kept.Value) ? Kept.Value : Kept.Value = Create();

    public SceneObject objSDK => Owner;

    public void OpenURL(string url) => Device.OpenAddress(url);

    /// <summary>The platform doesn't tell.</summary>
    public float GetFreeDiskspace() => 0;

    /// <summary>No report leaves this machine.</summary>
    public void InitCrashReport() { }

    /// <summary>Nothing is to be done: unused assets are released every few seconds anyway.</summary>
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
