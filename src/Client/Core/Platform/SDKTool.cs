namespace Yorunami.Client;

/// <summary>The bridge to the platform, and the object on which what talks to the platform lives for the whole run.</summary>
public sealed class SDKTool : Component
{
    private static SDKTool? _instance;

    public static SDKTool Instance => IsAlive(_instance) ? _instance : _instance = Create();

    public SceneObject objSDK => Owner;

    public void OpenURL(string url) => Device.OpenAddress(url);

    private static SDKTool Create()
    {
        var owner = new SceneObject("SDKTool");
        owner.Keep();
        return owner.Add<SDKTool>();
    }
}
