namespace Yorunami.Engine;

/// <summary>
/// Promises that nothing below its object leaves the object's rectangle. Out of sight, the whole tree is skipped then. For the
/// rows of long lists.
/// </summary>
public sealed class Bounded : CanvasGroupStyle
{
    internal override void Apply(ref Brush brush)
    {
        var visiblePart = brush.Clip.Intersect(Transform.Rect.Through(brush.ToScreen(Transform)));
        var isInSight = visiblePart is { Width: > 0, Height: > 0 };
        if (!isInSight) brush.Clip = default;
    }
}
