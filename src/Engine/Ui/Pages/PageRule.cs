namespace Yorunami.Engine;

/// <summary>A line across a page.</summary>
internal sealed class PageRule : Image, IPagePart
{
    public Vector2 SizeWithin(float width) => new(width, 2);
}
