/*
 * Marks the current page, counted from 0, among dots that are made when first needed and then
 * reused.
 */
namespace Yorunami.Client;

public sealed class PageDots : Component
{
    [Wired] public Sprite onSprite = null!, offSprite = null!;

    private readonly List<Image> dots = [];

    public void Show(int page, int pageCount)
    {
        while (dots.Count < pageCount) dots.Add(new SceneObject("dot", Owner).Add<Image>());
        for (var index = 0; index < dots.Count; index++)
        {
            var dot = dots[index];
            dot.Sprite = index == page ? onSprite : offSprite;
            dot.Touchable = false;
            dot.SetNativeSize();
            // Going from 5 pages to 3 hides the last two dots; a single page shows none.
            dot.Owner.SetActive(index < pageCount && pageCount > 1);
        }
    }
}
