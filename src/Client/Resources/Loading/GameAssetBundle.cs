namespace Yorunami.Client;

/// <summary>A pooled bundle. It counts what it hands out, and closes a while after the last of that has come back.</summary>
public sealed class GameAssetBundle(ResourceType mResourceType, string mName)
{
    private readonly Dictionary<string, int> texturesDic = [];
    private Bundle? _assetBundle;
    private Routine? closing;

    public int count { get; private set; }
    public float mDelayTime { get; private set; }

    /// <summary>The bundle is closed; the next load opens it again into this entry.</summary>
    public bool IsNull => _assetBundle == null;

    public bool Contains(string name) => mName.Contains(name);

    public void SetAssetBundle(Bundle assetBundle, float delayTime) => (_assetBundle, mDelayTime) = (assetBundle, delayTime);

    public T? LoadAsset<T>(string name) where T : Asset, IAssetKind<T>
    {
        var asset = _assetBundle?.Load<T>(name) ?? (typeof(T) == typeof(Sprite) ? WholeTexture(name) as T : null);
        if (asset is Sprite sprite) texturesDic[sprite.Texture.Name] = texturesDic.GetValueOrDefault(sprite.Texture.Name) + 1;
        if (asset is not null && IsCounted(asset)) count++;
        return asset;
    }

    /// <summary>What is loaded this way is not counted.</summary>
    public AssetRequest<T> LoadAssetAsync<T>(string name) where T : Asset, IAssetKind<T> =>
        new(() => _assetBundle?.Load<T>(name));

    public void UnloadAsset(Asset asset)
    {
        if (asset is Sprite sprite && !ReturnSprite(sprite)) return;
        if (!IsCounted(asset)) return;
        count = Math.Max(count - 1, 0);
        if (count > 0 || !Device.IsPlaying || SceneConstant.routineHost == null) return;
        closing?.Stop();
        closing = SceneConstant.routineHost.StartRoutine(CoroutineDestroy());
    }

    public void Unload(bool unloadAllLoadedObjects)
    {
        _assetBundle?.Close(unloadAllLoadedObjects);
        _assetBundle = null;
        if (!unloadAllLoadedObjects) return;
        count = 0;
        texturesDic.Clear();
    }

    // A unit's bundle lives as long as its models do, whatever else is taken from it.
    private bool IsCounted(Asset asset) => mResourceType != ResourceType.Units || asset is Template;

    private Sprite? WholeTexture(string name)
    {
        if (_assetBundle?.Load<Texture>(name) is not { } texture) return null;
        var whole = new Rect(0, 0, texture.Width, texture.Height);
        var sprite = new Sprite(texture, whole, whole.Size) { Name = texture.Name };
        texture.Released += sprite.Release;
        return sprite;
    }

    /// <summary>False for a sprite that this entry has not handed out.</summary>
    private bool ReturnSprite(Sprite sprite)
    {
        var texture = sprite.Texture;
        if (!EngineObject.IsAlive(sprite) || !texturesDic.ContainsKey(texture.Name))
        {
            sprite.Release();
            return false;
        }
        if (--texturesDic[texture.Name] > 0) return true;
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
