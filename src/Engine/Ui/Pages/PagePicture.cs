namespace Yorunami.Engine;

/// <summary>A picture of a page. It takes no room until it has come, and none if it never does.</summary>
internal sealed class PagePicture : Image, IPagePart, IClickHandler
{
    private PageView page = null!;
    private PageBlock block = null!;
    private HttpRequest? request;

    public void Show(PageView view, PageBlock shown)
    {
        (page, block) = (view, shown);
        if (block.Source is { Scheme: "http" or "https" } source) StartRoutine(Load(source));
    }

    public Vector2 SizeWithin(float width) =>
        Sprite == null ? Vector2.Zero : Sprite.Size * (Math.Min(block.Width ?? Sprite.Size.X, width) / Sprite.Size.X);

    public void OnClick(PointerEvent pointer)
    {
        if (block.Link is { } link) page.Follow(link);
    }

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
        var size = new Vector2(texture.Width, texture.Height);
        Sprite = new Sprite(texture, Rect.Between(Vector2.Zero, size), size);
        page.Arrange();
    }
}
