namespace Yorunami.Client;

/// <summary>
/// An image that loads its sprite by atlas and name, or shows a picture from the web. It is invisible until its first load has
/// run.
/// </summary>
public class GameImage : Image
{
    private const float LargestIcon = 128;

    public string? m_atlasName, m_spriteName;

    /// <summary>Giving the sprite back also frees it and its texture, whoever else shows them.</summary>
    public bool m_isForceDestroy;

    public bool isNativeSize;

    private string mDefaultAtlasName = UIIconFactory.COMMON_UI_ATLAS, mDefaultSpriteName = UIIconFactory.DEFAULT_SPRITE;
    private string spritePath = "";
    private Sprite? _sprite;
    private float _alpha = 1;
    private string? wantedUrl;

    /// <summary>While a web picture is asked for, no sprite loaded by name replaces it.</summary>
    public bool isNetWork => wantedUrl is not null;

    /// <summary>
    /// A sprite that exists is shown at once. Otherwise the old one stays; an empty image gets the default after this frame.
    /// </summary>
    public void ResetSprite(string? atlasName, string? spriteName, bool hasDefault = true)
    {
        wantedUrl = null;
        Load(atlasName, spriteName, hasDefault);
    }

    /// <summary>The given default stays this image's default.</summary>
    public void ResetSprite(string? atlasName, string? spriteName, string defaultAtlasName, string defaultSpriteName)
    {
        (mDefaultAtlasName, mDefaultSpriteName) = (defaultAtlasName, defaultSpriteName);
        Load(atlasName, spriteName, hasDefault: true);
    }

    /// <summary>Shows a sprite that somebody else has loaded, in place of the one asked for by name.</summary>
    public void ShowSprite(Sprite? sprite)
    {
        (m_atlasName, m_spriteName, wantedUrl, Sprite) = (null, null, null, sprite);
        RestoreAlpha();
    }

    public void SetImage(string url) => StartRoutine(LoadHttpImage(url));

    /// <summary>Gives back the sprite that was loaded by name.</summary>
    public void DestroySprite()
    {
        if (_sprite is null) return;
        ResoucesManage.DestroySprite(spritePath, _sprite);
        if (m_isForceDestroy)
        {
            _sprite.Texture.Release();
            _sprite.Release();
        }
        _sprite = null;
    }

    protected override void OnCreated() => (_alpha, RendererAlpha) = (RendererAlpha, 0);

    protected override void OnStarted()
    {
        if (SceneConstant.routineHost != null) InitSprite(m_atlasName, m_spriteName);
        RestoreAlpha();
    }

    protected override void OnDestroyed() => DestroySprite();

    // The copy of an image that is still hidden must not take that for its authored alpha.
    protected override void CopyStateFrom(Component original)
    {
        if (RendererAlpha == 0) RendererAlpha = ((GameImage)original)._alpha;
    }

    private void Load(string? atlasName, string? spriteName, bool hasDefault)
    {
        (m_atlasName, m_spriteName) = (atlasName, spriteName);
        if (SceneConstant.routineHost != null) SceneConstant.routineHost.StartRoutine(CoroutineResetSprite(hasDefault));
        RestoreAlpha();
    }

    private IEnumerable<Wait> CoroutineResetSprite(bool hasDefault)
    {
        if (InitSprite(m_atlasName, m_spriteName)) yield return Wait.EndOfFrame;
        if (Sprite == null && hasDefault) InitSprite(mDefaultAtlasName, mDefaultSpriteName);
        if (isNativeSize && !IsGone) SetNativeSize();
    }

    /// <summary>Says whether there was anything to look for.</summary>
    private bool InitSprite(string? atlas, string? name)
    {
        if (IsGone || string.IsNullOrEmpty(atlas) || string.IsNullOrEmpty(name)) return false;
        var path = $"Game/{atlas}/{name}";
        if (isNetWork) return true;
        // Every load is counted, and a second count on the same sprite would never be given back.
        var isHeld = path == spritePath && _sprite != null;
        var found = isHeld ? _sprite : ResoucesManage.LoadSprite(path);
        if (found == null) return true;
        if (!isHeld) DestroySprite();

        // The same icon fills a card here and is a small mark there.
        if (Math.Max(found.Size.X, found.Size.Y) <= LargestIcon) found.Texture.Mipmaps = true;
        (Sprite, _sprite, spritePath) = (found, found, path);
        return true;
    }

    private IEnumerable<Wait> LoadHttpImage(string url)
    {
        Log.LogInfo("LoadHttpImage=======:" + url);
        wantedUrl = url;
        var picture = WebPicture.Of(url);
        yield return Wait.For(picture);
        if (picture.Take() is { } sprite && wantedUrl == url) Sprite = sprite;
    }

    private void RestoreAlpha()
    {
        if (RendererAlpha == 0) RendererAlpha = _alpha;
    }
}
