namespace Yorunami.Client;

/// <summary>
/// An image that loads its sprite by the names of an atlas and a sprite, or from a web address. It is invisible until the first
/// sprite has been looked for.
/// </summary>
public class GameImage : Image
{
    private const float LargestIconPixels = 128;

    public string? m_atlasName, m_spriteName;

    /// <summary>
    /// Whether the sprite and its texture are freed as soon as this image doesn't need them any more, even if others do.
    /// </summary>
    public bool m_isForceDestroy;
    public bool isNativeSize;

    private string mDefaultAtlasName = UIIconFactory.COMMON_UI_ATLAS, mDefaultSpriteName = UIIconFactory.DEFAULT_SPRITE;
    private string spritePath = "";

    // The sprite that this image has loaded and must give back, or null.
    private Sprite? _sprite;

    // The alpha that the image has when it isn't hidden.
    private float _alpha = 1;
    private string? wantedUrl;

    /// <summary>Whether the image shows a picture from the web or waits for one. Then it shows no sprite by name.</summary>
    public bool isNetWork => wantedUrl is not null;

    private static bool IsGameSetUp => SceneConstant.routineHost != null;

    /// <summary>
    /// Shows another sprite. If the new sprite doesn't exist, the old one stays. If there is no old sprite either, the fallback
    /// sprite is shown at the end of the frame, or at once if a name is missing.
    /// </summary>
    public void ResetSprite(string? atlasName, string? spriteName, bool hasDefault = true)
    {
        wantedUrl = null;
        Load(atlasName, spriteName, hasDefault);
    }

    /// <summary>
    /// Shows another sprite, and sets the fallback sprite, which is shown from now on if a sprite doesn't exist. If the image
    /// has a picture from the web, this picture stays.
    /// </summary>
    public void ResetSprite(string? atlasName, string? spriteName, string defaultAtlasName, string defaultSpriteName)
    {
        mDefaultAtlasName = defaultAtlasName;
        mDefaultSpriteName = defaultSpriteName;
        Load(atlasName, spriteName, hasDefault: true);
    }

    /// <summary>Shows a sprite that somebody else has loaded and will give back.</summary>
    public void ShowSprite(Sprite? sprite)
    {
        m_atlasName = null;
        m_spriteName = null;
        wantedUrl = null;
        Sprite = sprite;
        RestoreAlpha();
    }

    public void SetImage(string url) => StartRoutine(LoadHttpImage(url));

    /// <summary>Gives the sprite that was loaded by name back to the resources, which can then free it.</summary>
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

    protected override void OnCreated()
    {
        _alpha = RendererAlpha;
        RendererAlpha = 0;
    }

    protected override void OnStarted()
    {
        if (IsGameSetUp) InitSprite(m_atlasName, m_spriteName);
        RestoreAlpha();
    }

    protected override void OnDestroyed() => DestroySprite();

    // A hidden original has the alpha 0. OnCreated would take that for the copy's usual alpha, and the copy would never appear.
    protected override void CopyStateFrom(Component original)
    {
        if (RendererAlpha == 0) RendererAlpha = ((GameImage)original)._alpha;
    }

    private void Load(string? atlasName, string? spriteName, bool hasDefault)
    {
        m_atlasName = atlasName;
        m_spriteName = spriteName;

        // A routine of the image itself would rest while the image is inactive.
        if (IsGameSetUp) SceneConstant.routineHost.StartRoutine(CoroutineResetSprite(hasDefault));
        RestoreAlpha();
    }

    private IEnumerable<Wait> CoroutineResetSprite(bool hasDefault)
    {
        InitSprite(m_atlasName, m_spriteName);

        // If the sprite doesn't exist, the caller can still set another one in this frame. The fallback isn't needed then.
        // Without names, no sprite is looked for, and the fallback is shown at once.
        var hasNames = !string.IsNullOrEmpty(m_atlasName) && !string.IsNullOrEmpty(m_spriteName);
        if (hasNames) yield return Wait.EndOfFrame;
        if (Sprite == null && hasDefault) InitSprite(mDefaultAtlasName, mDefaultSpriteName);
        if (isNativeSize && !IsGone) SetNativeSize();
    }

    private void InitSprite(string? atlas, string? name)
    {
        if (IsGone || isNetWork || string.IsNullOrEmpty(atlas) || string.IsNullOrEmpty(name)) return;

        // Each sprite that is loaded has to be given back once. So if the image already has this sprite, it isn't loaded again.
        var path = $"Game/{atlas}/{name}";
        var isHeld = path == spritePath && _sprite != null;
        var found = isHeld ? _sprite : ResoucesManage.LoadSprite(path);
        if (found == null) return;
        if (!isHeld) DestroySprite();

        // Some icons are shown much smaller than they are. Mipmaps keep them smooth.
        if (Math.Max(found.Size.X, found.Size.Y) <= LargestIconPixels) found.Texture.Mipmaps = true;

        Sprite = found;
        _sprite = found;
        spritePath = path;
    }

    private IEnumerable<Wait> LoadHttpImage(string url)
    {
        Log.LogInfo("LoadHttpImage=======:" + url);
        wantedUrl = url;
        var picture = WebPicture.Of(url);
        yield return Wait.For(picture);
        var sprite = picture.Take();
        if (sprite is not null && wantedUrl == url) Sprite = sprite;
    }

    private void RestoreAlpha()
    {
        if (RendererAlpha == 0) RendererAlpha = _alpha;
    }
}
