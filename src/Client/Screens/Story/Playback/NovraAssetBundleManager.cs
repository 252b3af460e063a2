/*
 * Loads textures by name from one asset bundle, which the first call to Load opens and the
 * instance keeps for later calls.
 */
namespace Yorunami.Client;

[Unused("Scenes load their pictures like all others")]
public sealed class NovraAssetBundleManager
{
    private const string File = "AssetBundle/Game/NovraTexture.assetbundle";

    private static readonly PerHost<NovraAssetBundleManager> Kept = new(() => new NovraAssetBundleManager());

    private Bundle? novraAssetBundle;

    public static NovraAssetBundleManager instance => Kept.Value;

    public Texture? Load(string name)
    {
        // If Open returns null, the field stays null, so the next call tries again.
        if (novraAssetBundle == null) novraAssetBundle = Bundle.Open(FileManage.PathFormat(File));
        if (novraAssetBundle != null) return novraAssetBundle.Load<Texture>(name);
        EngineLog.Error(" novra资源错误: novraAssetBundle = null");
        return null;
    }
}
