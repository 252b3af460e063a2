namespace Yorunami.Client;

/// <summary>The bundles in use, by resource type and key.</summary>
public static class AssetPool
{
    private const float ReleaseDelay = 10;

    private static readonly PerHost<Dictionary<ResourceType, Dictionary<string, GameAssetBundle>>> InUse = new(() => []);

    private static Dictionary<ResourceType, Dictionary<string, GameAssetBundle>> resourcesAssetBundleData => InUse.Value;

    /// <summary>An entry that is there already keeps its count.</summary>
    public static GameAssetBundle AddAssetBundle(ResourceType resourceType, string key, Bundle assetBundle)
    {
        resourcesAssetBundleData.TryAdd(resourceType, []);
        var entry = resourcesAssetBundleData[resourceType][key] = Get(resourceType, key)
            ?? new GameAssetBundle(resourceType, key);
        entry.SetAssetBundle(assetBundle, ReleaseDelay);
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

    /// <summary>Drops what belongs to a scene; screens' and stories' bundles stay.</summary>
    public static void ChangeSceneDisposeAll() =>
        DisposeWithObjects(
            ResourceType.Effects, ResourceType.Maps, ResourceType.Units, ResourceType.UnitAnimations, ResourceType.Sound);

    internal static void DisposeWithObjects(params ResourceType[] types)
    {
        foreach (var type in types) Dispose(type, unloadAllLoadedObjects: true);
    }
}
