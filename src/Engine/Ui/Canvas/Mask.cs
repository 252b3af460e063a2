namespace Yorunami.Engine;

/// <summary>
/// Limits its object, and everything below it, to its rectangle: whatever is outside is neither drawn nor touched.
/// </summary>
public sealed class Mask : CanvasGroupStyle
{
    internal override void Apply(ref Brush brush) =>
        brush.Clip = brush.Clip.Intersect(Transform.Rect.Through(brush.ToScreen(Transform)));
}
