namespace Yorunami.Client;

/// <summary>The bundles that have been opened, by their resource type and key. Some of them may be closed by now.</summary>
public static class AssetPool
{
    private const float SecondsUntilRelease = 10;

    private static readonly PerHost<Dictionary<ResourceType, Dictionary<string, GameAssetBundle>>> Pooled = new(() => []);

    private static Dictionary<ResourceType, Dictionary<string, GameAssetBundle>> resourcesAssetBundleData => Pooled.Value;

    /// <summary>If the key is known already, the entry keeps the number of assets in use.</summary>
    public static GameAssetBundle AddAssetBundle(ResourceType resourceType, string key, Bundle assetBundle)
    {
        resourcesAssetBundleData.TryAdd(resourceType, []);
        var entry = Get(resourceType, key) ?? new GameAssetBundle(resourceType, key);
        resourcesAssetBundleData[resourceType][key] = entry;
        entry.SetAssetBundle(assetBundle, SecondsUntilRelease);
        return entry;
    }

    public static GameAssetBundle? Get(ResourceType resourceType, string key) =>
        GetDictionary(resourceType)?.GetValueOrDefault(key);

    public static IReadOnlyDictionary<string, GameAssetBundle>? GetDictionary(ResourceType resourceType) =>
        resourcesAssetBundleData.GetValueOrDefault(resourceType);

    public static void Dispose(ResourceType resourceType, string key, bool unloadAllLoadedObjects)
    {
        if (resourcesAssetBundleData.TryGetValue(resourceType, out var entries) && entries.Remove(key, out var entry))
            entry.Unload(unloadAllLoadedObjects);
    }

    public static void Dispose(ResourceType resourceType, bool unloadAllLoadedObjects)
    {
        if (!resourcesAssetBundleData.Remove(resourceType, out var entries)) return;
        foreach (var entry in entries.Values) entry.Unload(unloadAllLoadedObjects);
    }

    public static void DisposeAll() => DisposeWithObjects([.. resourcesAssetBundleData.Keys]);

    /// <summary>Closes the bundles that belong to a scene. Those of screens and stories stay open.</summary>
    public static void ChangeSceneDisposeAll() =>
        DisposeWithObjects(
            ResourceType.Effects, ResourceType.Maps, ResourceType.Units, ResourceType.UnitAnimations, ResourceType.Sound);

    internal static void DisposeWithObjects(params ResourceType[] types)
    {
        foreach (var type in types) Dispose(type, unloadAllLoadedObjects: true);
    }
}
