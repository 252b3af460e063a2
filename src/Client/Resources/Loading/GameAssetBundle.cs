namespace Yorunami.Client;

/// <summary>
/// A bundle of the <see cref="AssetPool"/>. It counts the assets that are in use, and closes itself a while after there are
/// none any more.
/// </summary>
public sealed class GameAssetBundle(ResourceType mResourceType, string mName)
{
    // How often sprites of each texture are in use, by the texture's name. Several users can have the same sprite.
    private readonly Dictionary<string, int> texturesDic = [];
    private Bundle? _assetBundle;
    private Routine? delayedUnload;

    public int count { get; private set; }

    /// <summary>How many seconds the bundle stays open after nothing from it is used any more.</summary>
    public float mDelayTime { get; private set; }

    /// <summary>Whether the bundle is closed. The next load opens it again.</summary>
    public bool IsNull => _assetBundle == null;

    public bool Contains(string name) => mName.Contains(name);

    public void SetAssetBundle(Bundle assetBundle, float delayTime)
    {
        _assetBundle = assetBundle;
        mDelayTime = delayTime;
    }

    /// <summary>The asset has to be given back with <see cref="UnloadAsset"/>.</summary>
    public T? LoadAsset<T>(string name) where T : Asset, IAssetKind<T>
    {
        var asset = _assetBundle?.Load<T>(name);
        if (asset is null && typeof(T) == typeof(Sprite)) asset = SpriteOfWholeTexture(name) as T;
        if (asset is null) return null;

        if (asset is Sprite { Texture.Name: var textureName })
            texturesDic[textureName] = texturesDic.GetValueOrDefault(textureName) + 1;
        if (KeepsBundleOpen(asset)) count++;
        return asset;
    }

    /// <summary>The asset doesn't count as in use, and needn't be given back.</summary>
    public AssetRequest<T> LoadAssetAsync<T>(string name) where T : Asset, IAssetKind<T> =>
        new(() => _assetBundle?.Load<T>(name));

    public void UnloadAsset(Asset asset)
    {
        if (asset is Sprite sprite)
        {
            var wasInUse = ReturnSprite(sprite);
            if (!wasInUse) return;
        }

        if (!KeepsBundleOpen(asset)) return;

        count = Math.Max(count - 1, 0);
        if (count > 0 || !Device.IsPlaying || SceneConstant.routineHost == null) return;
        delayedUnload?.Stop();
        delayedUnload = SceneConstant.routineHost.StartRoutine(CoroutineDestroy());
    }

    public void Unload(bool unloadAllLoadedObjects)
    {
        _assetBundle?.Close(unloadAllLoadedObjects);
        _assetBundle = null;
        if (!unloadAllLoadedObjects) return;
        count = 0;
        texturesDic.Clear();
    }

    // A unit's bundle stays open only for its model, and not for the other assets in it.
    private bool KeepsBundleOpen(Asset asset) => mResourceType != ResourceType.Units || asset is Template;

    private Sprite? SpriteOfWholeTexture(string name)
    {
        if (_assetBundle?.Load<Texture>(name) is not { } texture) return null;
        var whole = new Rect(0, 0, texture.Width, texture.Height);
        var sprite = new Sprite(texture, whole, whole.Size) { Name = texture.Name };
        texture.Released += sprite.Release;
        return sprite;
    }

    // Takes back a sprite, and frees its texture if no other sprite needs it. Returns whether the sprite counted as in use.
    private bool ReturnSprite(Sprite sprite)
    {
        // The sprite may be gone already, for example because its bundle was closed.
        if (!EngineObject.IsAlive(sprite)) return false;

        var texture = sprite.Texture;
        if (!texturesDic.ContainsKey(texture.Name))
        {
            // The bundle hasn't counted this sprite, and can't know whether its texture is still needed. So the texture stays.
            sprite.Release();
            return false;
        }

        texturesDic[texture.Name]--;
        if (texturesDic[texture.Name] > 0) return true; // The sprite stays too, for its other users.

        texturesDic.Remove(texture.Name);
        texture.Release();
        return true;
    }

    private IEnumerable<Wait> CoroutineDestroy()
    {
        yield return Wait.Seconds(mDelayTime);
        if (count == 0) Unload(unloadAllLoadedObjects: true);
    }
}
