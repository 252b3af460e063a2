namespace Yorunami.Client;

/// <summary>Loads assets by their paths, from the built-in resources or from downloaded bundles.</summary>
public static partial class ResoucesManage
{
    /// <summary>Lets templates use downloaded assets and the texts of the language table.</summary>
    public static void Connect()
    {
        Resources.Downloaded = new DownloadedAssets();
        Template.Language = LanguageManager.Find;
    }

    public static string GetAssetBundleKey(ResourceType resourceType, string path) => ResourcePaths.BundleKey(resourceType, path);

    public static string GetAssetBundlePath(string fileName) => ResourcePaths.BundleFile(fileName);

    /// <summary>
    /// Loads an asset, or returns null if there is none. A path that doesn't start with a <see cref="ResourceType"/> is looked
    /// for only among the built-in resources.
    /// </summary>
    public static T? Load<T>(string path) where T : Asset, IAssetKind<T> =>
        ResourcePaths.TypeOf(path) is { } type ? Load<T>(type, GetAssetBundleKey(type, path), path) : Resources.BuiltIn<T>(path);

    /// <summary>Loads an asset from the built-in resources or, if it isn't there, from a bundle.</summary>
    /// <param name="path">
    /// The asset's path. Built-in resources are found without the ending, such as ".png", and in the bundle only the part after
    /// the last slash counts.
    /// </param>
    public static T? Load<T>(ResourceType resourceType, string assetBundleKey, string path) where T : Asset, IAssetKind<T> =>
        Resources.BuiltIn<T>(path.Split('.')[0])
        ?? OpenPooled(resourceType, assetBundleKey)?.LoadAsset<T>(ResourcePaths.NameOf(path));

    public static SceneObject? LoadPrefab(
        string prefabPath, SceneObject? parent, Vector3 localPosition = default, Vector3? localScale = null)
    {
        if (Load<Template>(prefabPath) is not { } template)
        {
            EngineLog.Error("资源加载失败，没有找到对应资源 :" + prefabPath);
            return null;
        }

        var copy = template.Copy(parent);
        copy.Transform.LocalPosition = localPosition;
        copy.Transform.LocalScale = localScale ?? Vector3.One;
        copy.Transform.LocalAngles = Vector3.Zero;
        return copy;
    }

    /// <summary>
    /// Copies a template, and returns a component of the copy. Here the copy has the template's own name, without "(Clone)".
    /// </summary>
    public static T? LoadPrefab<T>(
        string prefabPath, SceneObject? parent, Vector3 localPosition = default, Vector3? localScale = null)
        where T : class
    {
        var copy = LoadPrefab(prefabPath, parent, localPosition, localScale);
        copy?.Name = ResourcePaths.NameOf(prefabPath);
        return copy?.Get<T>();
    }

    /// <summary>Prepares a template over the next frames, so that the screen opens at once when the player asks for it.</summary>
    public static void ReadAhead(string prefabPath) => Load<Template>(prefabPath)?.PrepareGradually();

    public static Sprite? LoadSprite(string path) => Load<Sprite>(path);

    public static Rig? LoadAnimatorController(string path) => Load<Rig>(path);

    /// <summary>Unlike the methods above, this doesn't find downloaded assets.</summary>
    public static AudioClip? LoadAudioClip(string path) => Resources.BuiltIn<AudioClip>(path);

    public static string? LoadText(string path)
    {
        var text = Resources.BuiltIn<TextAsset>(path)?.Text;
        if (text is null) EngineLog.Error("csv no find!  --> " + path);
        return text;
    }

    /// <summary>The material's resource is a text with the name of the shader.</summary>
    public static Material? LoadUnitMaterial(string path)
    {
        if (Load<TextAsset>(path) is { } shader) return new Material(shader.Text.Trim());
        EngineLog.Error(path);
        return null;
    }

    /// <summary>Opens a downloaded bundle. If it is missing or damaged, it will be downloaded again at the next start.</summary>
    /// <param name="path">The bundle's key.</param>
    public static Bundle? LoadAssetBundle(string path)
    {
        var file = LocalResources.PathOf(GetAssetBundlePath(path));
        var exists = ResourcePaths.StaysInside(path) && FileManage.Exists(file);
        if (!exists) EngineLog.Error("not find file " + file);
        var bundle = exists ? Bundle.Open(file, path) : null;
        if (bundle == null) InstalledManifest.Forget(path);
        else bundle.Damaged += () => InstalledManifest.Forget(path);
        return bundle;
    }

    public static void DestroySprite(string spritePath, Sprite? sprite)
    {
        // When the program ends, its memory is freed anyway. So it doesn't unload each sprite.
        if (Device.IsPlaying) UnloadAsset(spritePath, sprite);
    }

    public static void UnloadAsset(string spritePath, Asset? obj)
    {
        if (obj is not null && ResourcePaths.TypeOf(spritePath) is { } type)
            AssetPool.Get(type, GetAssetBundleKey(type, spritePath))?.UnloadAsset(obj);
    }

    public static void Dispose(string assetbunldePath)
    {
        if (ResourcePaths.TypeOf(assetbunldePath) is { } type)
            AssetPool.Dispose(type, assetbunldePath, unloadAllLoadedObjects: true);
    }

    private static GameAssetBundle? OpenPooled(ResourceType type, string bundleKey)
    {
        if (AssetPool.Get(type, bundleKey) is { IsNull: false } open) return open;
        return LoadAssetBundle(bundleKey) is { } bundle ? AssetPool.AddAssetBundle(type, bundleKey, bundle) : null;
    }

    // Finds the assets that templates name. These paths needn't start with "Game/", so that a template needn't know whether a
    // drawing is built in or downloaded.
    private sealed class DownloadedAssets : IAssetFinder
    {
        public T? Find<T>(string path) where T : Asset, IAssetKind<T> =>
            Load<T>(ResourcePaths.TypeOf(path) is null ? $"{ResourceType.Game}/{path}" : path);
    }
}
