namespace Yorunami.Engine;

/// <summary>
/// Promises that nothing below its object leaves the object's rectangle. Out of sight, the whole tree is skipped then. For the
/// rows of long lists.
/// </summary>
public sealed class Bounded : CanvasGroupStyle
{
    internal override void Apply(ref Brush brush)
    {
        if (brush.Clip.Intersect(Transform.Rect.Through(brush.ToScreen(Transform))) is not { Width: > 0, Height: > 0 })
            brush.Clip = default;
    }
}
