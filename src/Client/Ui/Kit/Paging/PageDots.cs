namespace Yorunami.Client;

/// <summary>A dot for each page; that of the present page is long. A single page has none.</summary>
public sealed class PageDots : Component
{
    [Wired] public Sprite onSprite = null!, offSprite = null!;

    private readonly List<Image> dots = [];

    /// <param name="page">From 0.</param>
    public void Show(int page, int pageCount)
    {
        while (dots.Count < pageCount) dots.Add(new SceneObject("dot", Owner).Add<Image>());
        for (var index = 0; index < dots.Count; index++)
        {
            var dot = dots[index];
            (dot.Sprite, dot.Touchable) = (index == page ? onSprite : offSprite, false);
            dot.SetNativeSize();
            dot.Owner.SetActive(index < pageCount && pageCount > 1);
        }
    }
}
