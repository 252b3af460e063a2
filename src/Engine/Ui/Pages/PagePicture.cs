/*
 * Downloads a picture of a page, fades it in and sizes it to the room it gets. Show starts Load as
 * a routine, and Fit sets the size from WantedSize. As that size may only be known after the load,
 * the routine ends by having the page arrange itself again.
 */
namespace Yorunami.Engine;

/// <summary>Unless the page gives its size, a picture takes no room until it is loaded.</summary>
internal sealed class PagePicture : Image, IPagePart
{
    private const float FadeSeconds = 0.1f;

    private PageView page = null!;
    private PageBlock block = null!;
    private HttpRequest? request;

    public float NaturalWidth => WantedSize.X;
    public bool IsRigid => true;

    private Vector2 WantedSize
    {
        get
        {
            if (block is { Width: { } width, Height: { } height }) return new Vector2(width, height);
            if (Sprite == null) return Vector2.Zero;

            // A height without a width is ignored. A 400 by 200 picture with a width of 100 gets
            // the scale 0.25 and becomes 100 by 50.
            var scale = block.Width is { } wanted ? wanted / Sprite.Size.X : 1;
            return Sprite.Size * scale;
        }
    }

    public void Show(PageView view, PageBlock shown)
    {
        page = view;
        block = shown;
        Alpha = 0;
        if (block.Source is { Scheme: "http" or "https" } source) StartRoutine(Load(source));
    }

    /// <summary>
    /// A picture that is too wide shrinks in proportion: 400 by 200 in a width of 300 becomes 300
    /// by 150.
    /// </summary>
    public void Fit(float width) => Transform.Size = NaturalWidth > width ? WantedSize * (width / NaturalWidth) : WantedSize;

    protected override void OnDestroyed()
    {
        request?.Abort();
        Sprite?.Texture.Release();
    }

    private IEnumerable<Wait> Load(Uri source)
    {
        request = Http.Get(source.AbsoluteUri);
        yield return Wait.For(request);
        if (Pictures.Decode(request.Bytes) is not { } texture)
        {
            EngineLog.Warning($"The picture {source} cannot be shown: {request.Error ?? "it is no picture"}");
            yield break;
        }

        Func<bool> isDecoded = texture.StartDecoding;
        yield return Wait.Until(isDecoded);
        var size = new Vector2(texture.Width, texture.Height);
        Sprite = new Sprite(texture, Rect.Between(Vector2.Zero, size), size);
        TweenAlpha(1, FadeSeconds).Unscaled();
        page.Arrange();
    }
}
